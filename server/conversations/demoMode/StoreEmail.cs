using System.Net.Mail;
using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.demoMode;

/// <summary>A visitor of a demonstration wants to hear of the game. Their addresses stay with the account on which they all play.</summary>
internal sealed class StoreEmail : Request
{
    private const string visitors = "visitors";

    public required string Email { get; init; }

    public override bool IsSecret => true;

    protected override void Answer(Session session, Account account)
    {
        if (!MailAddress.TryCreate(Email, out var address))
        {
            session.Send(new StoreEmailError($"{Email} is no e-mail address."));
            return;
        }

        account.SetNote(visitors, (account.Note<string[]>(visitors) ?? []).Append(address.Address).Distinct(StringComparer.OrdinalIgnoreCase));
        session.Send(new StoreEmailSuccess());
    }
}

internal sealed record StoreEmailSuccess;

internal sealed record StoreEmailError(string Msg);
