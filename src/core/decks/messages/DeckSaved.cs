namespace vrk.core.decks.messages;

public sealed class DeckSaved : NetworkMessageEvent
{
    [JsonName("deckID")]
    public DeckID DeckID { get; init; } = SerializableDeck.EMPTY_DECKID;

    [JsonName("deck")]
    public SerializableDeck Deck { get; init; } = new();

    /// <summary>One for each format in which the server has looked at it.</summary>
    [JsonName("validationResults")]
    public DeckValidationResult[] ValidationResults { get; init; } = [];
}
