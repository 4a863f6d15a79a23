namespace vrk.core.notifications;

/// <summary>Carries another message, which stays with the server until the player has seen it.</summary>
public sealed class Notification : NetworkMessageEvent
{
    private bool isDecoded;

    [JsonName("notificationID")]
    public NotificationID NotificationID { get; init; } = new(Guid.Empty);

    [JsonName("notificationType")]
    public NotificationTypes? NotificationType { get; init; }

    /// <summary>The message as text, in its envelope.</summary>
    [JsonName("payload")]
    public string RawPayload { get; init; } = "";

    /// <summary>The message; null if this client does not know it or can't read it. The notification counts all the same.</summary>
    public NetworkMessageEvent? Payload
    {
        get
        {
            // Not before it is asked for: what goes with it may come after the text.
            if (!isDecoded)
            {
                field = decode();
                isDecoded = true;
            }

            return field;
        }
    }

    private NetworkMessageEvent? decode()
    {
        try
        {
            if (JSON.Deserialize(RawPayload) is NetworkMessageEvent payload)
            {
                if (payload is NetworkNotificationMessage message)
                {
                    message.Notification = new GameNotification((Guid)NotificationID, "", "", behaviorType());
                }

                return payload;
            }

            Log.Error($"Invalid cast exception of {RawPayload} to NetworkMessageEvent");
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }

        return null;
    }

    private NotificationType behaviorType() => NotificationType switch
    {
        NotificationTypes.Normal => notifications.NotificationType.Normal,
        NotificationTypes.AutoAcknowledge => notifications.NotificationType.AutoAcknowledge,
        NotificationTypes.NoPopup => notifications.NotificationType.NoPopup,
        _ => notifications.NotificationType.Unknown,
    };
}
