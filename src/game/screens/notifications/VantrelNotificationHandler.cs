using vrk.core.notifications;

namespace vantrel.notifications;

public static class VantrelNotificationHandler
{
    /// <summary>Nothing is acknowledged without the player.</summary>
    public static bool AutoAcknowledge(Notification notification) => false;
}
