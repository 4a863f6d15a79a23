using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.observing;

/// <summary>Staff want two players to play, and to watch them.</summary>
internal sealed class RequestSpectatedMatchByScreenName : Request
{
    public required string Player1Name { get; init; }

    public required string Player2Name { get; init; }

    /// <summary>Nobody can ask for somebody else, whatever stands here.</summary>
    public Guid SpectatorID { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var accounts = session.Server.Accounts;
        var reason = !Staff.May(account, Staff.RequestMatch) ? "observer.notallowed"
            : People.FindNamed(accounts, account.Database, Player1Name) is not { } one
                || People.FindNamed(accounts, account.Database, Player2Name) is not { } other
                || one.ID == other.ID
                ? "observer.unknown"
            : session.Server.Invitations.Ask(session, one, other);

        if (reason is not null)
        {
            session.Send(new MatchRequestError(reason));
        }
    }
}

/// <summary>There will be no such match.</summary>
internal sealed record MatchRequestError(LocalizableText ErrorMsg);
