/*
 * Reads the deck's identifier from the attributes afresh on each access and keeps no copy itself.
 */
using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.store;

/// <summary>The deck that a product contains.</summary>
public sealed class DeckProductData(ReadOnlyAttributes attributes) : DataComponent
{
    public DeckID? DeckID => attributes.GetAttribute(VantrelAttributes.DeckDefinitionID).Value;
}
