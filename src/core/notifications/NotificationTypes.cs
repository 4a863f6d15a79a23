namespace vrk.core.notifications;

/// <summary>What the server says of how a notification is shown.</summary>
public enum NotificationTypes
{
    Normal = 0,
    AutoAcknowledge = 1,
    NoPopup = 2,
}
