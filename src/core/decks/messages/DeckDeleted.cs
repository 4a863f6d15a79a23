/*
 * Names one deleted deck; a message without an identifier yields the empty one.
 */
namespace vrk.core.decks.messages;

public sealed class DeckDeleted : NetworkMessageEvent
{
    [JsonName("deckID")]
    public DeckID DeckID { get; init; } = SerializableDeck.EMPTY_DECKID;
}
