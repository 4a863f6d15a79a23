using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.store;

/// <summary>The catalogue of the store. A service of the scene.</summary>
public abstract class ProductProvider : DataProvider
{
    /// <summary>Every product, in the catalogue's order.</summary>
    public abstract IReadOnlyList<ProductData> All { get; }

    /// <summary>Whether the player has bought the product and cannot buy it again.</summary>
    public abstract bool ProductPurchased(ArchetypeID productID);
}
