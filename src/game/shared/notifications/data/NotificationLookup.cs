using vrk.core.notifications;

namespace vantrel.notifications.data;

/// <summary>The notifications of one kind that wait for the player, for views that follow them. Subclasses choose which.</summary>
public abstract class NotificationLookup : VersionedDataComponent
{
    private readonly List<Notification> matching = [];
    private ulong? version;

    /// <summary>Of all notifications, as the list was made from them.</summary>
    public override ulong Version
    {
        get
        {
            refresh();
            return version!.Value;
        }
    }

    /// <summary>The oldest first. Empty before the player has signed in.</summary>
    public IReadOnlyList<Notification> MatchingNotifications
    {
        get
        {
            refresh();
            return matching;
        }
    }

    protected Notifications notifications { get; } = Notifications.Find();

    /// <summary>What the first one carries, if that is a T. Of the list as it was last made: ask for the version first.</summary>
    public T? FirstMatchingNotification<T>()
        where T : class =>
        matching is [var first, ..] ? first.Payload as T : null;

    public override string ToString() => $"{GetType().Name}: Pending Count: {MatchingNotifications.Count}";

    /// <summary>Called when anything has changed, once the notifications are there.</summary>
    protected abstract IEnumerable<Notification> getMatchingNotifications();

    private void refresh()
    {
        var present = notifications.Version;

        if (version == present)
        {
            return;
        }

        matching.Clear();

        if (notifications.Initialized)
        {
            matching.AddRange(getMatchingNotifications());
        }

        version = present;
    }
}
