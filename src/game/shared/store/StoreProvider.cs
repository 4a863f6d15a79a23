using vrk.core.archetypes;
using vrk.core.data;

namespace vantrel.store;

/// <summary>Knows what the player wants to see in the store. A service of the scene.</summary>
public sealed class StoreProvider : DataProvider
{
    /// <summary>Null for the first one.</summary>
    public string? Section { get; private set; }

    /// <summary>Null for all of the section.</summary>
    public string? Category { get; private set; }

    /// <summary>The product that the store shows as soon as the player comes; null for none.</summary>
    public ArchetypeID? InitialProduct { get; private set; }

    public void ChangeSection(string? section)
    {
        Section = section;
        markDirty();
    }

    public void ChangeCategory(string? category)
    {
        Category = category;
        markDirty();
    }

    public void SetInitialProduct(ArchetypeID? productID)
    {
        InitialProduct = productID;
        markDirty();
    }
}
