/*
 * Supplies one reminder to the base class, which calls define at the start and has the condition
 * checked again when the version or the account's properties change.
 */
using vantrel.store;

namespace vantrel.notifications.reminders;

/// <summary>Reminds players of what the store has for them alone.</summary>
public sealed class AccountDrivenProductNotifications : Reminder
{
    private AccountDrivenProducts offers = null!;

    /// <summary>
    /// Null holds back the base class's check until the offers are loaded.
    /// </summary>
    protected override ulong? version => offers.Initialized ? offers.Version : null;

    protected override ILocalNotificationDefinition define()
    {
        Finder.FindOrThrow(out offers);
        return new ConditionalLocalNotificationDefinition(
            NotificationID.AccountDrivenProduct, () => offers.HasAccountDrivenProduct, notificationTitle: null,
            new LocalizedString("notifications.local.accountdrivenproduct.starterpack"), TimeSpan.FromDays(1));
    }
}
