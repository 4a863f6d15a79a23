/*
 * Registers a local reminder whose condition is that the store has a product for this account
 * alone, and asks for a new check of it whenever the version of the offers has moved on. The
 * offers are optional: without them nothing is registered and the check on each frame does
 * nothing.
 */
using vantrel.store;

namespace vantrel.notifications.reminders;

/// <summary>Reminds players of what the store has for them alone.</summary>
public sealed class AccountDrivenProductNotifications : Component
{
    private VantrelNotificationProvider reminders = null!;
    private AccountDrivenProducts? offers;
    /// <summary>
    /// The version of the offers at the last check, so that a check follows a change and not every
    /// frame.
    /// </summary>
    private ulong checkedVersion;

    protected override void OnStarted()
    {
        Finder.FindOrThrow(out reminders);

        if (Finder.TryFind(out offers))
        {
            reminders.AddLocalNotificationDefinition(new ConditionalLocalNotificationDefinition(
                NotificationID.AccountDrivenProduct, () => offers.HasAccountDrivenProduct, notificationTitle: null,
                new LocalizedString("notifications.local.accountdrivenproduct.starterpack"), TimeSpan.FromDays(1)));
        }
    }

    protected override void OnFrame()
    {
        if (offers.Exists() && offers.Initialized && offers.Version != checkedVersion)
        {
            checkedVersion = offers.Version;
            reminders.CheckNotificationForScheduling(NotificationID.AccountDrivenProduct);
        }
    }

    protected override void OnDestroyed()
    {
        if (reminders.Exists())
        {
            // The condition reads the offers through this component, so the definition is taken
            // out when the component goes.
            reminders.RemoveLocalNotificationDefinition(NotificationID.AccountDrivenProduct, cancel: false);
        }
    }
}
