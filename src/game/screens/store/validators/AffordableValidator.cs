using vantrel.store.products;
using vantrel.store.wallet;
using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>
/// Lets a button be used while the player can pay with one of its currencies. A price in gems never stands in the way: the button itself leads
/// to more.
/// </summary>
public sealed class AffordableValidator : VersionedSubscriber<ProductData>, ISelectableValidatorWithTooltip, IPriceValidator
{
    /// <summary>Where several have a price, the last one decides.</summary>
    [Authored]
    private CurrencyTypes[] currencies = [];

    private WalletProvider walletProvider = null!;
    private bool affordable;
    private PriceData? decisive;

    public bool Validate => affordable;

    public bool enabled => Enabled;

    public Shortfall Shortfall => decisive is { } price ? Shortfall.Of(price.Currency, (int)price.Price) : default;

    public LocalizableText? DisabledTooltip => decisive is null ? null : Shortfall.Advice;

    protected override ulong version => base.version + walletProvider.Version;

    protected override void start() => walletProvider = Finder.FindOrThrow<WalletProvider>();

    protected override void dirtyUpdate()
    {
        decisive = null;
        affordable = currencies.Contains(CurrencyTypes.RealCurrency);

        if (affordable)
        {
            return;
        }

        foreach (var currency in currencies)
        {
            if (Model!.GetPrice(currency) is { } price)
            {
                (decisive, affordable) = (price, price.CanAfford);
            }
        }
    }
}
