using vantrel.ui.values;

namespace vantrel.store.wallet;

/// <summary>Shows what the player has of a currency, and counts when that changes.</summary>
public sealed class WalletAmount : Component
{
    [Authored]
    private CurrencyTypes currency = CurrencyTypes.VantrelBux;

    [Authored]
    private AnimatedNumericText number = null!;

    private ulong version;
    private int? shown;

    protected override void OnFrame()
    {
        if (!Finder.TryFind(out WalletProvider? wallets) || !wallets.Initialized)
        {
            // Whoever signs in next may be another player, for whom nothing has changed.
            shown = null;
        }
        else if (shown is null || wallets.Version != version)
        {
            version = wallets.Version;
            var balance = wallets.Get(currency).GetValue();

            if (balance != shown)
            {
                number.SetValue(balance, snap: shown is null);
                shown = balance;
            }
        }
    }
}
