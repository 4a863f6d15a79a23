using System.Globalization;
using vantrel.store.products;
using vantrel.store.wallet;
using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>Lets a button be used while the player can pay with one of its currencies. A price in gems never stands in the way: the button itself leads to more.</summary>
public sealed class AffordableValidator : VersionedSubscriber<ProductData>, ISelectableValidatorWithTooltip
{
    /// <summary>Where several have a price, the last one decides.</summary>
    [Authored]
    private CurrencyTypes[] currencies = [];

    private WalletProvider walletProvider = null!;
    private bool affordable;
    private PriceData? decisive;

    public bool Validate => affordable;

    public bool enabled => Enabled;

    /// <summary>How much is missing.</summary>
    public LocalizableText? DisabledTooltip => decisive is not { } price ? null : new LocalizableTextVariables(
        price.Currency switch { CurrencyTypes.VantrelStones => "store.needshards", CurrencyTypes.VantrelXPoints => "store.needpoints", _ => "store.needgold" },
        new TextVariables(null, null, new() { ["[missing]"] = missing(price).ToString("N0", CultureInfo.CurrentCulture) }));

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

    private int missing(PriceData price) => (int)price.Price - (walletProvider.Initialized ? walletProvider.Get(price.Currency).GetValue() : 0);
}
