using vrk.core.serverData;

namespace vrk.core.notifications;

/// <summary>Has what waits with the game server: the whole list of a session, and what comes after it.</summary>
public class ZarnNotificationsSource : VersionedModel, INotificationsSource
{
    private readonly SessionProvider sessionProvider;
    private readonly Func<Notification, bool>? autoAcknowledge;
    private readonly ServerFeed feed;
    private readonly List<Notification> all = [];

    /// <summary>All that came in this session: what the player has seen doesn't come back.</summary>
    private readonly HashSet<NotificationID> processed = [];

    /// <summary>Nobody sees any: each is acknowledged as it comes.</summary>
    public ZarnNotificationsSource(SessionProvider sessionProvider)
        : this(sessionProvider, static _ => true)
    {
    }

    /// <param name="sessionProvider">The way to the server.</param>
    /// <param name="autoAcknowledge">Says which nobody needs to see. Null if there are none.</param>
    public ZarnNotificationsSource(SessionProvider sessionProvider, Func<Notification, bool>? autoAcknowledge)
    {
        this.sessionProvider = sessionProvider;
        this.autoAcknowledge = autoAcknowledge;
        feed = new ServerFeed(ask, forget) { HearsOfChanges = true };
        sessionProvider.AddListener<NotificationsRequested>(take);
        sessionProvider.AddListener<Notification>(take);
        feed.Connect(sessionProvider);
    }

    public bool Initialized => feed.Initialized;

    public IReadOnlyList<Notification> All
    {
        get
        {
            requireInitialized();
            return all.AsReadOnly();
        }
    }

    public void Request() => feed.Request();

    public void Acknowledge(Notification notification)
    {
        requireInitialized();

        if (all.Remove(notification))
        {
            sessionProvider.Write(new AcknowledgeNotification(notification.NotificationID));
            markDirty();
        }
    }

    public void AcknowledgeAll()
    {
        requireInitialized();

        if (all.Count > 0)
        {
            all.Clear();
            sessionProvider.WriteSimpleMessage("AcknowledgeAllNotifications");
            markDirty();
        }
    }

    /// <summary>Called once a full list has been taken.</summary>
    protected virtual void postHandle(NotificationsRequested message)
    {
    }

    private void requireInitialized()
    {
        if (!Initialized)
        {
            throw new InvalidOperationException("Notifications not initialized!");
        }
    }

    private void ask() => sessionProvider.WriteSimpleMessage("GetNotifications");

    private void take(NotificationsRequested message)
    {
        foreach (var notification in message.NotificationList ?? [])
        {
            add(notification);
        }

        feed.Finish();
        markDirty();
        postHandle(message);
    }

    // What comes before the list is in it as well.
    private void take(Notification notification)
    {
        if (Initialized && add(notification))
        {
            markDirty();
        }
    }

    private bool add(Notification notification)
    {
        if (autoAcknowledge?.Invoke(notification) == true)
        {
            sessionProvider.Write(new AcknowledgeNotification(notification.NotificationID));
            return false;
        }

        if (processed.Add(notification.NotificationID))
        {
            all.Add(notification);
            return true;
        }

        Log.Warning($"Got message twice: {notification.NotificationID}, {notification.NotificationType}");
        return false;
    }

    private void forget()
    {
        all.Clear();
        processed.Clear();
        markDirty();
    }
}
