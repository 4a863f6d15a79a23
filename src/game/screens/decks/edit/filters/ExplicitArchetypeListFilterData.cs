/*
 * Cards are tested against a list that Set replaces as a whole; Reset sets an empty one, after
 * which no card matches.
 */
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Shows only these cards, and none while there are none.</summary>
public sealed class ExplicitArchetypeListFilterData : DeckEditFilterData
{
    private readonly List<ArchetypeID> selectedArchetypes = [];

    public override bool FilteringActive => selectedArchetypes.Count > 0;

    public override bool Matches(ArchetypeComponent card) => selectedArchetypes.Contains(card.ArchetypeID);

    public void Set(IEnumerable<ArchetypeID> cards)
    {
        selectedArchetypes.Clear();
        selectedArchetypes.AddRange(cards);
        // The plain list has no version, so the change has to be announced here.
        markDirty();
    }

    public override void Reset() => Set([]);
}
