/*
 * Narrows the catalogue of ProductProvider to what can be bought, isn't purchased yet and belongs
 * to the campaign in the given attributes. The result is kept until the summed version of
 * collection and catalogue differs from the one it was built for.
 */
using vantrel.cards.archetypes;
using vantrel.store;
using vrk.core.attributes;
using vrk.core.collection;

namespace vantrel.campaigns;

/// <summary>The products with which the player can still unlock something of a campaign.</summary>
public sealed class CampaignProductData(ReadOnlyAttributes attributes) : DataComponent, IVersionedModel
{
    private readonly List<ProductData> availableProducts = [];
    private ulong cachedVersion;

    public ulong Version => Finder.FindOrThrow<Collection>().Version + Finder.FindOrThrow<ProductProvider>().Version;

    /// <summary>In the catalogue's order.</summary>
    public IReadOnlyList<ProductData> AvailableProducts
    {
        get
        {
            if (cachedVersion != Version)
            {
                cachedVersion = Version;
                availableProducts.Clear();
                var catalogue = Finder.FindOrThrow<ProductProvider>();
                availableProducts.AddRange(catalogue.All.Where(product => isFor(product) && !catalogue.ProductPurchased(product.ArchetypeID)));
            }

            // The same list is handed out each time and refilled in place, so a caller that keeps
            // it sees it change.
            return availableProducts;
        }
    }

    public override DataComponent Clone() => new CampaignProductData(attributes);

    /// <summary>
    /// Prints the list as last filled, without bringing it up to date: before the first reading it
    /// is empty.
    /// </summary>
    public override string ToString() => $"CampaignProductData:\n  {string.Join('\n', availableProducts)}";

    private bool isFor(ProductData product) =>
        product.Purchaseable
        && product.ProductType == ProductTypes.Campaigns
        && product.TryGetOne<CampaignData>()?.CampaignID == attributes.GetAttribute(VantrelAttributes.MicroCampaignParent).Value;
}
