/*
 * Checks each frame whether the notifications have a new version, and only then acknowledges those
 * of the automatic type whose payload has no rewards.
 */
using vrk.core.collection;
using vrk.core.notifications;

namespace vantrel.notifications;

/// <summary>Acknowledges what nobody has to see. Rewards stay for the screens that show them.</summary>
public sealed class NotificationResponder : Component
{
    private Notifications notifications = null!;
    private ulong cachedVersion;

    protected override void OnStarted() => notifications = Notifications.Find();

    protected override void OnFrame()
    {
        if (!notifications.Initialized || notifications.Version == cachedVersion)
        {
            return;
        }

        cachedVersion = notifications.Version;

        // Runs backwards, so that an entry leaving the list on acknowledgement would not make the
        // loop skip another.
        for (var i = notifications.All.Count - 1; i >= 0; i--)
        {
            if (notifications.All[i] is { NotificationType: NotificationTypes.AutoAcknowledge, Payload: not IHasRewards } seen)
            {
                notifications.Acknowledge(seen);
            }
        }
    }
}
