using vrk.core.decks;
using vrk.core.decks.messages;

namespace vrk.core.matchmaking.messages;

/// <summary>The player can't play there with that deck.</summary>
public sealed class DeckNotValidForQueue : NetworkMessageEvent
{
    [JsonName("deckID")]
    public DeckID? DeckID { get; set; }

    [JsonName("reason")]
    public DeckValidationResult? Reason { get; set; }
}
