namespace vrk.core.notifications;

/// <summary>The player has seen it: the server may forget it.</summary>
[VrkJsonMessage]
public sealed class AcknowledgeNotification(NotificationID notificationID)
{
    [JsonName("notificationID")]
    public NotificationID NotificationID => notificationID;
}
