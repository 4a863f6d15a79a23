using vantrel.notifications.data;
using vrk.core.match;
using vrk.core.notifications;

namespace vantrel.tournaments.live;

/// <summary>The matches that wait for the player.</summary>
/// <param name="gameID">The only one that is looked for; null for all.</param>
public sealed class SynchronousMatchReadyNotificationLookup(GameID? gameID = null) : NotificationLookup
{
    private static readonly PerGame<SynchronousMatchReadyNotificationLookup> all = new(static () => new SynchronousMatchReadyNotificationLookup());

    /// <summary>
    /// The first match to which the player is called; null if there is none, as where a scene is opened alone. Cheap enough to ask in each frame.
    /// </summary>
    public static SynchronousMatchReadyNotification? Next => Finder.TryFind<Notifications>().Exists() && all.Value.MatchingNotifications is [var first, ..]
        ? (SynchronousMatchReadyNotification)first.Payload!
        : null;

    /// <summary>Whether the player is called to any match. Cheap enough to ask in each frame.</summary>
    public static bool IsCalled => Next is not null;

    protected override IEnumerable<Notification> getMatchingNotifications()
    {
        var now = VantrelTournamentTimeUtil.Now;
        return notifications.All.Where(one =>
            one.Payload is SynchronousMatchReadyNotification call && call.ForceStartAt > now && (gameID is null || gameID == call.GameID));
    }
}
