/*
 * Registers a local reminder that applies while the wallet holds at least one forge ticket, and
 * asks for a check of it when the wallet's version differs from the one last checked. Both the
 * provider and the wallet must be there when this starts.
 */
using vantrel.store.wallet;

namespace vantrel.notifications.reminders;

/// <summary>Reminds players of a ticket that they haven't used.</summary>
public sealed class WalletNotifications : Component
{
    private VantrelNotificationProvider reminders = null!;
    private WalletProvider wallet = null!;
    private ulong checkedVersion;

    protected override void OnStarted()
    {
        Finder.FindOrThrow(out reminders);
        Finder.FindOrThrow(out wallet);
        reminders.AddLocalNotificationDefinition(new ConditionalLocalNotificationDefinition(
            NotificationID.ForgeTicket, hasTicket, notificationTitle: null, new LocalizedString("notifications.local.forgeticket"), TimeSpan.FromDays(1)));
    }

    protected override void OnFrame()
    {
        if (wallet.Initialized && wallet.Version != checkedVersion)
        {
            checkedVersion = wallet.Version;
            reminders.CheckNotificationForScheduling(NotificationID.ForgeTicket);
        }
    }

    /// <summary>
    /// The provider holds this as a condition, so it tests for itself that the wallet is
    /// initialized before it reads the balance.
    /// </summary>
    private bool hasTicket() => wallet.Initialized && wallet.Get(CurrencyTypes.VantrelForgeTicket).GetValue() > 0;
}
