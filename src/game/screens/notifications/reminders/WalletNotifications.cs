/*
 * Offers a local notification on condition of a positive ticket balance; define() fetches the
 * wallet that version and hasTicket() read, so it has to run before them.
 */
using vantrel.store.wallet;

namespace vantrel.notifications.reminders;

/// <summary>Reminds players of a ticket that they haven't used.</summary>
public sealed class WalletNotifications : Reminder
{
    private WalletProvider wallet = null!;

    /// <summary>
    /// Null until the wallet is initialized.
    /// </summary>
    protected override ulong? version => wallet.Initialized ? wallet.Version : null;

    protected override ILocalNotificationDefinition define()
    {
        Finder.FindOrThrow(out wallet);
        return new ConditionalLocalNotificationDefinition(
            NotificationID.ForgeTicket, hasTicket, notificationTitle: null, new LocalizedString("notifications.local.forgeticket"), TimeSpan.FromDays(1));
    }

    /// <summary>
    /// A wallet not yet initialized counts as holding no ticket.
    /// </summary>
    private bool hasTicket() => wallet.Initialized && wallet.Get(CurrencyTypes.VantrelForgeTicket).GetValue() > 0;
}
