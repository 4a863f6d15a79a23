using vrk.core.archetypes;

namespace vantrel.collection;

/// <summary>The order of a collection, for short lists.</summary>
public static class CollectionComparer
{
    public static IComparer<ArchetypeComponent> Default { get; } =
        Comparer<ArchetypeComponent>.Create(static (card, other) => SortUtil.SortCardsForCollectionView(card.Composition!, other.Composition!));
}
