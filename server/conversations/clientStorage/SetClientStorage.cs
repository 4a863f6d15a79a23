/*
 * Checks the size of the client's text, stores it as a note on the account, then raises the
 * version attribute by one.
 */
using System.Text;
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.clientStorage;

/// <summary>Replaces the text that the client stores with the account. Only clients know what it means.</summary>
internal sealed class SetClientStorage : Request
{
    public const string Note = "clientStorage";

    private const int bytesThatAreTooMany = 950_000;

    public required string Data { get; init; }

    public override object Refuse(string reason) => new ClientStorageError(reason);

    protected override void Answer(Session session, Account account)
    {
        // Counts UTF-8 bytes, not characters, and refuses the limit itself: 949,999 bytes pass,
        // 950,000 don't. It comes before SetNote, so a refused text leaves the earlier one.
        if (Encoding.UTF8.GetByteCount(Data) >= bytesThatAreTooMany)
        {
            throw new RefusedException("account.clientStorage.uploadSizeError");
        }

        account.SetNote(Note, Data);
        session.Change(new GameAttribute(AccountAttributes.ClientStorageVersion, account.Read<int>(AccountAttributes.ClientStorageVersion) + 1));
    }
}
