/*
 * Fills the waiting screen with the friend on the other side of a challenge. Each frame looks at
 * the current matchmaking request until that friend is found and shown; after that the display
 * stays as it is. When the session reports that the request was accepted, the header changes to
 * say that the friend is choosing a deck.
 */
using vantrel.social.friends;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;
using vrk.engine.drawing;

namespace vantrel.social.challenges;

/// <summary>Shows whoever waits for a friend's answer who that is, and whether they have said yes.</summary>
public sealed class QueueFriendProvider : Component
{
    [Authored]
    private SubscriptionProvider friend = null!;

    /// <summary>Says what the player waits for.</summary>
    [Authored]
    private Text header = null!;

    private SessionProvider session = null!;

    protected override void OnStarted()
    {
        session = SessionProvider.Find();
        session.AddListener<MatchRequestAccepted>(tell);
    }

    protected override void OnDestroyed()
    {
        // The session may be gone before this component is, and then there is nothing to
        // unsubscribe from.
        if (session.Exists())
        {
            session.RemoveListener<MatchRequestAccepted>(tell);
        }
    }

    protected override void OnFrame()
    {
        // Both sides of a challenge are covered: the one who asked and the one who answered each
        // have the other as OpponentID. Another kind of request, or matchmaking that isn't ready,
        // gives null and shows nobody.
        var opponent = Finder.TryFind(out MatchmakingProvider? matchmaking) && matchmaking.Initialized
            ? matchmaking.Current?.Request switch
            {
                RequestMatchWithSpecificClient request => request.OpponentID,
                AcceptMatchWithSpecificClient answer => answer.OpponentID,
                _ => null,
            }
            : null;

        // An active object means that the friend is already shown. If the social provider doesn't
        // know them yet, nothing is switched on and the next frame tries again.
        if (opponent is not null
            && !friend.Object.ActiveSelf
            && Finder.FindOrThrow<IVantrelSocialProvider>().GetFriendByAccountID(opponent) is { Composition: { } data })
        {
            friend.SetActive(true);
            friend.Data = data;
        }
    }

    private void tell(MatchRequestAccepted message)
    {
        // The name comes from what OnFrame() has put there; before that, the header stays
        // unchanged.
        if (friend.Data?.TryGetOne<Friend>() is { } opponent)
        {
            header.Value = L.LT("match.queue.header.Challenge.Choosing", opponent.Screenname);
        }
    }
}
