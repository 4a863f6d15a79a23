namespace vrk.core.notifications;

/// <summary>All that waits for the player.</summary>
public sealed class NotificationsRequested : NetworkMessageEvent
{
    [JsonName("notificationList")]
    public Notification[]? NotificationList { get; init; }
}
