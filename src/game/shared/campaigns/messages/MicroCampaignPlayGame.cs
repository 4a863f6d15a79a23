using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.matchmaking;

namespace vantrel.campaigns.messages;

/// <summary>Asks for the match against an opponent of a campaign.</summary>
[VrkJsonMessage]
public sealed class MicroCampaignPlayGame : IZarnRequest
{
    [JsonName("CampaignID")]
    public CampaignID? CampaignID { get; set; }

    [JsonName("NodeID")]
    public CampaignID? NodeID { get; set; }

    /// <summary>Null for the deck that the server gives.</summary>
    [JsonName("DeckID")]
    public DeckID? DeckID { get; set; }

    [JsonName("TotemID")]
    public ArchetypeID? TotemID { get; set; }
}
