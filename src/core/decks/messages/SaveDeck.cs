/*
 * Carries a whole deck to the server; SaveDeckToServer writes it to the session.
 */
namespace vrk.core.decks.messages;

[VrkJsonMessage]
public sealed class SaveDeck(SerializableDeck deck)
{
    [JsonName("deck")]
    public SerializableDeck Deck => deck;
}
