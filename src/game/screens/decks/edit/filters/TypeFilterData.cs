using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Shows cards of the chosen kinds. What has no rarity is never shown.</summary>
public sealed class TypeFilterData : EnumFilterData<VisualCardTypes>
{
    public override bool Matches(ArchetypeComponent card) => card.GetAttribute(VantrelAttributes.Rarity).Value is not null
        && (SelectedValues.Count == 0 || SelectedValues.Contains(new CardTypeData(card).GetVisualType()));
}
