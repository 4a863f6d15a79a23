/*
 * Keeps the list behind a scroll grid in step with the product provider, and runs purchases as
 * commands. OnFrame acts once the provider is initialized and its version has moved. Buy, which
 * ProductRow calls, starts a coroutine that waits for the request and then writes the outcome.
 */
using System.Collections;
using vantrel.commands;
using vantrel.store;
using vrk.engine.drawing;
using vantrel.store.purchases;
using vantrel.ui.lists;
using vrk.core.collection;
using vrk.core.data;
using vrk.core.ui.lists;

namespace vantrel.scenes;

/// <summary>Lists all products, and buys them.</summary>
public sealed class ProductsDemo : Component
{
    private readonly VersionedList<DataComposition> products = [];

    [Authored]
    private ScrollGrid rows = null!;

    [Authored]
    private Text outcome = null!;

    private ulong version;

    public void Buy(ProductData product, string currency) => CommandUtil.Execute(buy(product, currency));

    protected override void OnStarted() => rows.Model = products;

    protected override void OnFrame()
    {
        if (Finder.TryFind(out ProductProvider? catalogue) && catalogue.Initialized && catalogue.Version != version)
        {
            version = catalogue.Version;

            // With an equal count the list stays, and a ProductRow follows new prices through its
            // own version.
            if (products.Count != catalogue.All.Count)
            {
                products.Clear();

                foreach (var product in catalogue.All)
                {
                    products.Add(product.Composition!);
                }
            }
        }
    }

    private IEnumerator buy(ProductData product, string currency)
    {
        // Packs are only bought, and products of another type go through PurchaseAndOpen.
        ErrorableRequest purchase = product.ProductType == ProductTypes.Packs
            ? new PurchaseProduct(product.ArchetypeID, currency)
            : new PurchaseAndOpen(product.ArchetypeID, currency);
        yield return purchase;
        outcome.Value = purchase.Error ?? $"{product.Name?.DisplayText}: you have {Collection.Find().GetTotalCount(product.ArchetypeID)}.";
    }
}
