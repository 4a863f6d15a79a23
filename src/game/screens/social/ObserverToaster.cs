/*
 * Subscribes to two session messages, about players who begin and who stop watching, and shows a
 * notice for each of those players who is a friend. Both handlers pass through tell() and differ
 * in the text alone.
 */
using vantrel.match.observing;
using vantrel.notices;
using vrk.core.account;

namespace vantrel.social;

/// <summary>Tells the player which of their friends begin to watch the match, and which have left.</summary>
public sealed class ObserverToaster : Component
{
    private SessionProvider? session;

    protected override void OnStarted()
    {
        // Kept in the field, so that OnDestroyed takes the listeners from the very session that
        // got them. Without a session nothing is subscribed.
        if (Finder.TryFind(out session))
        {
            session.AddListener<BeingObservedBy>(greet);
            session.AddListener<StopBeingObservedBy>(takeLeave);
        }
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<BeingObservedBy>(greet);
            session.RemoveListener<StopBeingObservedBy>(takeLeave);
        }
    }

    private static void greet(BeingObservedBy message) => tell("observer.started", message.Players);

    private static void takeLeave(StopBeingObservedBy message) => tell("observer.stopped", message.Players);

    private static void tell(string text, IEnumerable<AccountID> players)
    {
        if (Finder.TryFind(out IVantrelSocialProvider? social))
        {
            foreach (var player in players)
            {
                // Watchers who aren't friends are passed over without a word, as there is no name
                // to show for them.
                if (social.GetFriendByAccountID(player) is { } friend)
                {
                    Toaster.Tell(L.LT(text, friend.Screenname));
                }
            }
        }
    }
}
