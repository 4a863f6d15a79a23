using vrk.core.attributes;

namespace vrk.core.decks.messages;

/// <summary>Some attributes of a deck are different now.</summary>
public sealed class DeckPropertiesSaved : NetworkMessageEvent
{
    [JsonName("deckID")]
    public DeckID DeckID { get; init; } = SerializableDeck.EMPTY_DECKID;

    [JsonName("attributes")]
    public ReadOnlyAttributes Attributes { get; init; } = new();
}
