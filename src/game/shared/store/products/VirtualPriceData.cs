using vantrel.store.wallet;

namespace vantrel.store.products;

/// <summary>A price that is paid from the player's wallet.</summary>
public sealed class VirtualPriceData(CurrencyTypes currency, float price) : PriceData(currency, price)
{
    public override bool CanAfford =>
        Finder.TryFind(out WalletProvider? wallets) && wallets.Initialized && wallets.Get(Currency).GetValue() >= Price;

    public override DataComponent Clone() => new VirtualPriceData(Currency, Price);
}
