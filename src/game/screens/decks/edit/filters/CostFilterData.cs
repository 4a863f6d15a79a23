using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Shows cards of the chosen costs, of which the highest stands for all above it.</summary>
public sealed class CostFilterData : EnumFilterData<int>
{
    public override bool Matches(ArchetypeComponent card) => SelectedValues.Count == 0
        || (card.GetAttribute(VantrelAttributes.CardType).Value is not (CardTypes.Avatar or CardTypes.DeckImage)
            && SelectedValues.Contains(Math.Min(card.GetAttribute(VantrelAttributes.Cost).Value ?? 0, DeckConstants.MAX_COST_FILTERED)));
}
