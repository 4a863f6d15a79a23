using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Shows only these cards, or all while there are none.</summary>
public sealed class ArchetypeFilterData : EnumFilterData<ArchetypeID>
{
    public override bool Matches(ArchetypeComponent card) => SelectedValues.Count == 0 || SelectedValues.Contains(card.ArchetypeID);
}
