using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Keeps away what players own as cards without playing it: avatars and pictures for decks.</summary>
public sealed class ShowNoAvatarsFilterData : DeckEditFilterData
{
    public override bool FilteringActive => true;

    public override bool Matches(ArchetypeComponent card) =>
        card.GetAttribute(VantrelAttributes.CardType).Value is not (CardTypes.Avatar or CardTypes.DeckImage);

    /// <summary>It can't be lifted.</summary>
    public override void Reset()
    {
    }
}
