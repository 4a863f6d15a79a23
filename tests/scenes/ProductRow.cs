/*
 * Shows one product's name, the number owned and its two prices, and hands a purchase to the
 * scene's ProductsDemo. Its version adds those of the product provider and the collection to the
 * base one, so that a new version of either shows in the sum.
 */
using vantrel.store;
using vrk.engine.drawing;
using vantrel.store.wallet;
using vrk.core.collection;

namespace vantrel.scenes;

/// <summary>A product with its prices.</summary>
public sealed class ProductRow : VersionedSubscriber<ProductData>
{
    [Authored]
    private Text title = null!;

    [Authored]
    private Text owned = null!;

    [Authored]
    private Text gold = null!;

    [Authored]
    private Text gems = null!;

    [Authored]
    private SceneObject prices = null!;

    protected override ulong version => base.version + Finder.FindOrThrow<ProductProvider>().Version + Collection.Find().Version;

    public void BuyForGold() => buy(CurrencyTypes.VantrelBux);

    public void BuyForGems() => buy(CurrencyTypes.RealCurrency);

    protected override void dirtyUpdate()
    {
        title.Value = Model!.Name?.DisplayText ?? "";
        owned.Value = $"{Collection.Find().GetTotalCount(Model.ArchetypeID)}";
        gold.Value = Model.GetPrice(CurrencyTypes.VantrelBux)?.DisplayPrice ?? "";
        gems.Value = Model.GetPrice(CurrencyTypes.RealCurrency)?.DisplayPrice ?? "";
        // Both prices hide together when the product has no price or the provider doesn't count it
        // as available.
        prices.SetActive(Model.HasAnyPrice && Finder.FindOrThrow<ProductProvider>().AvailableProducts.Contains(Model.ArchetypeID));
    }

    private void buy(CurrencyTypes currency) => Finder.FindOrThrow<ProductsDemo>().Buy(Model!, $"{currency}");
}
