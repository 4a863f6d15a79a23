using vrk.core.notifications;
using vrk.core.ui;

namespace vantrel.tournaments.live;

/// <summary>Keeps the player from queues while a match waits for them. Without data of its own it is about all matches.</summary>
public sealed class SynchronousMatchReadyValidator : VersionedSubscriber<SynchronousMatchReadyNotificationLookup>, ISelectableValidatorWithTooltip
{
    private Notifications? notifications;
    private SessionProvider? session;
    private ulong? knownVersion;

    /// <summary>When the last of the calls runs out.</summary>
    private ZarnTime end;

    public LocalizableText DisabledTooltip { get; } = new("synchronousgame.matchqueuesdisabled");

    public bool enabled => Enabled;

    public bool Validate
    {
        get
        {
            if (Model is null && notifications.Exists() && notifications.Initialized && knownVersion != notifications.Version)
            {
                knownVersion = notifications.Version;
                end = endOf(notifications.All);
            }

            return end == ZarnTime.MinValue || !session.Exists() || !session.Initialized || end <= session.ServerTimeNow;
        }
    }

    protected override void start() => (notifications, session) = (Finder.TryFind<Notifications>(), Finder.TryFind<SessionProvider>());

    protected override void dirtyUpdate() => end = endOf(Model!.MatchingNotifications);

    private static ZarnTime endOf(IReadOnlyList<Notification> calls)
    {
        var end = ZarnTime.MinValue;

        for (var i = 0; i < calls.Count; i++)
        {
            if (calls[i].Payload is SynchronousMatchReadyNotification call && call.ForceStartAt > end)
            {
                end = call.ForceStartAt;
            }
        }

        return end;
    }
}
