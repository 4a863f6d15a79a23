namespace vrk.core.notifications;

/// <summary>How a notification is shown.</summary>
public enum NotificationType
{
    Unknown = 0,
    AutoAcknowledge = 1,
    NoPopup = 2,
    Normal = 3,
}
