using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.store.validators;

/// <summary>Tells whether the player has as many of a product as they can buy.</summary>
internal static class ArchetypeOwnership
{
    /// <param name="useParentID">Whether something that is a variant goes by what it is a variant of.</param>
    public static ArchetypeID IDOf(ArchetypeComponent archetype, bool useParentID) =>
        useParentID && (Guid)archetype.GetAttribute(VantrelAttributes.Parent).Value is var parent && parent != Guid.Empty
            ? new ArchetypeID(parent)
            : archetype.ArchetypeID;

    /// <summary>Null if it is no product.</summary>
    public static bool? IsOwned(ArchetypeID id, ProductProvider products, Collection collection)
    {
        if (!products.Lookup.TryGetValue(id, out var product))
        {
            return null;
        }

        var count = collection.GetTotalCount(id);
        return product.MaximumNumberOfPurchases switch
        {
            null or < 1 => false,
            1 => count > 0 || products.ProductPurchased(id),
            var most => count >= most,
        };
    }
}
