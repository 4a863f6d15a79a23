namespace vrk.core.notifications;

/// <summary>The base of the messages that come inside a notification.</summary>
public abstract class NetworkNotificationMessage : NetworkMessageEvent
{
    /// <summary>What carried the message.</summary>
    public GameNotification? Notification { get; set; }

    public NotificationType BehaviorType => Notification?.BehaviorType ?? NotificationType.Unknown;

    /// <summary>The player has seen what the message tells.</summary>
    public void Consume()
    {
        if (Notification is null)
        {
            throw new InvalidOperationException("Attempted to consume a notification, but there was no associated notification.");
        }

        Notification.Consume();
    }
}
