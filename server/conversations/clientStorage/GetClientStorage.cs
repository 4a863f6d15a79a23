/*
 * Reads the note that SetClientStorage writes on the account and sends its text back. Where there
 * is no such note the request is refused, and Refuse puts the reason into a ClientStorageError.
 */
using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.clientStorage;

/// <summary>Asks for the text that the client last stored with the account.</summary>
internal sealed class GetClientStorage : Request
{
    public override object Refuse(string reason) => new ClientStorageError(reason);

    protected override void Answer(Session session, Account account) => session.Send(new ClientStorageRetrieved(
        account.Note<string>(SetClientStorage.Note) ?? throw new RefusedException("account.clientStorage.empty")));
}

internal sealed record ClientStorageRetrieved(string Data);

internal sealed record ClientStorageError(string Error);
