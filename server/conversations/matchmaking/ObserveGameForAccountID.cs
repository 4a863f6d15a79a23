/*
 * Lets a player watch a friend's match, or says why not. The checks run in a fixed order and the
 * first that fails gives the reason; a null reason means that watching has begun and nothing more
 * is sent from here.
 */
using vantrel.server.accounts;
using vantrel.server.conversations.featureSwitches;
using vantrel.server.conversations.observing;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player wants to watch somebody else's match. Only friends may, and only of whoever allows it.</summary>
internal sealed class ObserveGameForAccountID : Request
{
    public required Guid AccountToObserve { get; init; }

    protected override void Answer(Session session, Account account)
    {
        if (session.Server.Features.IsClosed("Social"))
        {
            session.Send(new ObserveGameError(Features.Closed));
            return;
        }

        // Runs before the checks below, even if they then refuse.
        session.Server.Companions.PlayIfAsked(AccountToObserve);

        // Only a noted false forbids watching; an account without the note allows it. TryGoOn is
        // asked only once friendship and permission are settled, and Watch last.
        var reason = session.Server.Accounts.Find(AccountToObserve) is not { } player || !session.Server.Friends.Are(account, player) ? "observer.notfriends"
            : player.Note<bool?>(SetObservableStatus.Note) == false || !session.Server.Friends.Visits.TryGoOn(account) ? "observer.notallowed"
            : session.Server.Matches.Watch(session, player);

        if (reason is not null)
        {
            session.Send(new ObserveGameError(reason));
        }
    }
}

internal sealed record ObserveGameError(LocalizableText Error);
