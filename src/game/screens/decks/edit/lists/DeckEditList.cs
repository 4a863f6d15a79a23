/*
 * Passes on the stacks and total of one source, adding that source's two versions to its own so
 * that changes show.
 */
using vantrel.decks.model;

namespace vantrel.decks.edit.lists;

/// <summary>Cards that are shown as one list.</summary>
public class DeckEditList(ICardSource source) : VersionedDataComponent
{
    public IReadOnlyList<ArchetypeStack> Items => source.Items;

    public int TotalCardCount => source.TotalCardCount;

    public override ulong Version => base.Version + source.CountsVersion + source.StackVersion;
}
