/// <summary>The base of the messages that come inside a notification.</summary>
public abstract class NetworkNotificationMessage : NetworkMessageEvent
{
    private GameNotification? notification;

    /// <summary>What carried the message.</summary>
    public GameNotification Notification
    {
        set => notification = value;
    }

    /// <summary>The player has seen what the message tells.</summary>
    public void Consume()
    {
        if (notification is null)
        {
            throw new InvalidOperationException("Attempted to consume a notification, but there was no associated notification.");
        }

        notification.Consume();
    }
}
