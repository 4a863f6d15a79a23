using vantrel.cards.archetypes;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.campaigns.nodes;

/// <summary>The deck that the player is handed for a match.</summary>
public sealed class AdvancedCampaignDeckData(ReadOnlyAttributes attributes) : DataComponent
{
    /// <summary>Null for none.</summary>
    public DeckID? DeckID => attributes.GetAttribute(VantrelAttributes.PlayerDeck).Value;

    public override string ToString() => $"AdvancedCampaignDeckData - DeckID: {DeckID}";
}
