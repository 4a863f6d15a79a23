using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Shows cards of the chosen rarities. What has none is never shown.</summary>
public sealed class RarityFilterData : EnumFilterData<Rarities>
{
    public override bool Matches(ArchetypeComponent card) =>
        card.GetAttribute(VantrelAttributes.Rarity).Value is { } rarity && (SelectedValues.Count == 0 || SelectedValues.Contains(rarity));
}
