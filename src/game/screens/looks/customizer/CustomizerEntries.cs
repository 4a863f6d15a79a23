/*
 * Builds the lists of entries for each kind of look. Each public list goes through find, which
 * picks archetypes by one attribute and a listing rule, then adds one entry for each tiered
 * product that passes. Entries are copies with their own CosmeticMultiSelectionData, so a list
 * built anew doesn't carry over what was selected in an earlier one.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.looks.tiers;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.collection;

namespace vantrel.looks.customizer;

/// <summary>Puts together what players can choose from. What comes in tiers is there once, as the tier that the player has reached.</summary>
internal sealed class CustomizerEntries
{
    private readonly Archetypes archetypes = Archetypes.Find();
    private readonly Collection collection = Collection.Find();
    private readonly TieredProductProvider tiers = Finder.FindOrThrow<TieredProductProvider>();

    public static bool IsUnlocked(DataComposition? entry) => entry?.TryGetOne<TieredProductData>() is { HasUnlocked: true };

    public bool IsOwned(ArchetypeComponent archetype) => collection.GetTotalCount(archetype.ArchetypeID) > 0;

    public List<DataComposition> Avatars() =>
        ordered(find(VantrelAttributes.CardType, CardTypes.Avatar, IsOwned));

    public List<DataComposition> Totems() =>
        ordered(find(VantrelAttributes.ProductType, ProductTypes.Collectibles, isOwnedOrPreview));

    public List<DataComposition> PlaymatSkins() =>
        ordered(find(VantrelAttributes.ProductType, ProductTypes.CollectibleBases, isOwnedOrPreview));

    public List<DataComposition> DeckImages() => find(VantrelAttributes.CardType, CardTypes.DeckImage, IsOwned);

    /// <summary>First those that the player can have.</summary>
    public List<DataComposition> CardBacks() =>
    [
        .. find(VantrelAttributes.ProductType, ProductTypes.Sleeve, isOwnedOrPreview)
            .OrderBy(entry => !(IsOwned(entry.GetOne<ArchetypeComponent>()) || IsUnlocked(entry)))
            .ThenBy(static entry => entry.GetOne<ArchetypeComponent>().GetAttribute(VantrelAttributes.SortOrder).Value ?? float.MaxValue),
    ];

    /// <summary>
    /// Entries without a sort order go last. The sort is stable, so equal ones keep the order in
    /// which find put them.
    /// </summary>
    private static List<DataComposition> ordered(List<DataComposition> entries) =>
        [.. entries.OrderBy(static entry => entry.GetOne<ArchetypeComponent>().GetAttribute(VantrelAttributes.ProductSortOrder).Value ?? int.MaxValue)];

    /// <summary>
    /// Clones first, because the added components belong to one row and must not end up on the
    /// shared archetype.
    /// </summary>
    private static DataComposition copyOf(ArchetypeComponent archetype, params ReadOnlySpan<DataComponent> more)
    {
        var entry = archetype.Composition!.Clone();
        entry.Add(new CosmeticMultiSelectionData());
        entry.Add(more!);
        return entry;
    }

    private List<DataComposition> find<T>(AttributeDefinition<T?> attribute, T value, Predicate<ArchetypeComponent> isListed)
        where T : struct
    {
        ArchetypeComponent[] all = [.. archetypes.GetArchetypesWithMatchingAttribute(attribute, value)];
        List<DataComposition> entries =
        [
            .. all.Where(archetype => isListed(archetype) && tiers.GetTieredProduct(archetype.ArchetypeID) is null)
                .Select(static archetype => copyOf(archetype)),
        ];

        // Tiered products were left out above and come in here, after the plain ones, until a
        // caller sorts them.
        foreach (var (product, steps) in tiers.TieredProducts)
        {
            // The base product has to match the attribute, while its current tier isn't checked
            // for that. Without a current tier the product stands for itself. It is enough that
            // one of the two is listed.
            if (all.FirstOrDefault(archetype => archetype.ArchetypeID == product) is not { } basis
                || !archetypes.TryGetArchetype(steps.CurrentTier ?? product, out var current) || !(isListed(current) || isListed(basis)))
            {
                continue;
            }

            // Counts the tiers before the current one, plus one. With three tiers, the second
            // gives 1 + 1 = 2. If the current archetype is not among them, the count is 3 + 1 = 4,
            // which is more than three and so becomes 1 below.
            var number = steps.TierInfo.TakeWhile(tier => tier.TierID != current.ArchetypeID).Count() + 1;
            entries.Add(copyOf(current, new TieredProductData(
                IsOwned(basis) && steps.GetTierUnlockedStatus(current.ArchetypeID), isCurrentTier: true, number > steps.TierInfo.Count ? 1 : number)));
        }

        return entries;
    }

    private bool isOwnedOrPreview(ArchetypeComponent archetype) =>
        IsOwned(archetype) || archetype.TryGetOne<ProductData>()?.ProductTags.Contains(PlaymatCustomizerController.PreviewTag) == true;
}
