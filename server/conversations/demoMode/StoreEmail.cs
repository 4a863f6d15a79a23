using System.Net.Mail;
using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.demoMode;

/// <summary>A visitor of a demonstration wants to hear of the game. Their addresses stay with the account on which they all play.</summary>
internal sealed class StoreEmail : Request
{
    private const string visitors = "visitors";

    /// <summary>No mail reaches longer ones.</summary>
    private const int longestAddress = 254;

    /// <summary>More than come to any fair. All of them are written anew with each.</summary>
    private const int most = 2000;

    public required string Email { get; init; }

    public override bool IsSecret => true;

    protected override void Answer(Session session, Account account)
    {
        if (Email.Length > longestAddress || !MailAddress.TryCreate(Email, out var address))
        {
            session.Send(new StoreEmailError("This is no e-mail address."));
            return;
        }

        string[] all = [.. (account.Note<string[]>(visitors) ?? []).Append(address.Address).Distinct(StringComparer.OrdinalIgnoreCase)];

        if (all.Length > most)
        {
            session.Send(new StoreEmailError("There is no room for more addresses."));
            return;
        }

        account.SetNote(visitors, all);
        session.Send(new StoreEmailSuccess());
    }
}

internal sealed record StoreEmailSuccess;

internal sealed record StoreEmailError(string Msg);
