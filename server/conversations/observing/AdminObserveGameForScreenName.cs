/*
 * Lets an account with the Join right watch the match of a player found by name. The right is
 * checked before the name is looked up, so whoever lacks it can't learn from the answer which
 * names exist. Each branch leaves a reason or null, and only a reason is sent, at the end.
 */
using vantrel.server.accounts;
using vantrel.server.conversations.matchmaking;
using vantrel.server.friends;
using vantrel.server.sessions;

namespace vantrel.server.conversations.observing;

/// <summary>Staff want to watch whatever somebody plays, and see both hands. The players aren't asked.</summary>
internal sealed class AdminObserveGameForScreenName : Request
{
    public required string AccountNameToObserve { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var server = session.Server;
        string? reason;

        if (!Staff.May(account, Staff.Join))
        {
            reason = "observer.notallowed";
        }
        else if (People.FindNamed(server.Accounts, account.Database, AccountNameToObserve) is { } player)
        {
            server.Companions.PlayIfAsked(player.ID);
            reason = server.Matches.Watch(session, player, isStaff: true);
        }
        else
        {
            reason = "observer.unknown";
        }

        if (reason is not null)
        {
            session.Send(new ObserveGameError(reason));
        }
    }
}
