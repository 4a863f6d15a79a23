using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.edit.lists;

/// <summary>The cards of a pile in the order in which players see them. Whoever shows them looks again when one of the versions moves.</summary>
public interface ICardSource
{
    ReadOnlyVersionedMap<ArchetypeID, int> CardCounts { get; }

    IReadOnlyList<ArchetypeStack> Items { get; }

    /// <summary>All cards of the pile, shown or not.</summary>
    int TotalCardCount { get; }

    ArchetypeSourceData.Sources ArchetypeSource { get; }

    ulong StackVersion { get; }

    ulong CountsVersion { get; }
}
