using vrk.core.notifications;
using vrk.core.ui;

namespace vantrel.tournaments.live;

/// <summary>Keeps the player from queues while a match waits for them. Without data of its own it is about all matches.</summary>
public sealed class SynchronousMatchReadyValidator : VersionedSubscriber<SynchronousMatchReadyNotificationLookup>, ISelectableValidatorWithTooltip
{
    private SynchronousMatchReadyNotificationLookup? all;

    public LocalizableText DisabledTooltip { get; } = new("synchronousgame.matchqueuesdisabled");

    public bool enabled => Enabled;

    public bool Validate => (Model ?? all) is not { MatchingNotifications.Count: > 0 };

    protected override void start() => all = Finder.TryFind<Notifications>().Exists() ? new SynchronousMatchReadyNotificationLookup() : null;

    protected override void dirtyUpdate()
    {
    }
}
