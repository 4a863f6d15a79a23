using vantrel.social;
using vrk.core.matchmaking;

namespace vantrel.social.challenges;

/// <summary>Shows whoever waits for a friend's answer who that is.</summary>
public sealed class QueueFriendProvider : Component
{
    [Authored]
    private SubscriptionProvider friend = null!;

    protected override void OnFrame()
    {
        var opponent = Finder.TryFind(out MatchmakingProvider? matchmaking) && matchmaking.Initialized
            ? matchmaking.Current?.Request switch
            {
                RequestMatchWithSpecificClient request => request.OpponentID,
                AcceptMatchWithSpecificClient answer => answer.OpponentID,
                _ => null,
            }
            : null;

        if (opponent is not null && !friend.Object.ActiveSelf && Finder.FindOrThrow<IVantrelSocialProvider>().GetFriendByAccountID(opponent) is { Composition: { } data })
        {
            friend.SetActive(true);
            friend.Data = data;
        }
    }
}
