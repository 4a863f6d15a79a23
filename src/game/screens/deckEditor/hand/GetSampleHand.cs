using vrk.core.decks;

namespace vantrel.deckEditor.hand;

/// <summary>Asks for a first hand of a deck.</summary>
[VrkJsonMessage]
public sealed class GetSampleHand(SerializableDeck deck, bool isRedraw)
{
    [JsonName("deck")]
    public SerializableDeck Deck => deck;

    /// <summary>Whether the player puts back the last one.</summary>
    [JsonName("isRedraw")]
    public bool IsRedraw => isRedraw;
}
