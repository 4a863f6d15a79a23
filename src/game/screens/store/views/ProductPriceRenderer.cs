using System.Globalization;
using vantrel.store.wallet;
using vrk.engine.drawing;

namespace vantrel.store.views;

/// <summary>Shows what a product costs in one currency, on something that is there only if it can be had for that.</summary>
public sealed class ProductPriceRenderer : VersionedSubscriber<ProductData>
{
    [Authored]
    private CurrencyTypes currency = CurrencyTypes.VantrelBux;

    [Authored]
    private Text? text;

    [Authored]
    private SceneObject? priced;

    /// <summary>Shown in place of a price of nothing.</summary>
    [Authored]
    private SceneObject? free;

    private ProductProvider products = null!;
    private StoreProvider store = null!;

    protected override ulong version => base.version + products.Version + store.Version;

    protected override void start()
    {
        products = Finder.FindOrThrow<ProductProvider>();
        store = Finder.FindOrThrow<StoreProvider>();
    }

    protected override void dirtyUpdate()
    {
        var price = currency == CurrencyTypes.RMT
            ? store.GetGemHeap(Model!.ArchetypeID)?.Money.ToString("N2", CultureInfo.CurrentCulture)
            // What costs nothing has one way to be had.
            : products.ProductPurchased(Model!.ArchetypeID) || Model.GetPrice(currency) is not { } known || (known.Price == 0 && Model.Prices[0] != known)
                ? null
                : known.DisplayPrice;

        var isFree = free.Exists() && price is not null && Model!.GetPrice(currency) is { Price: 0 };

        if (free.Exists())
        {
            free.SetActive(isFree);
        }

        if (priced.Exists())
        {
            priced.SetActive(price is not null && !isFree);
        }

        if (text.Exists())
        {
            text.Value = price ?? "";
        }
    }
}
