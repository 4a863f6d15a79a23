/*
 * Asks for the deletion of a deck, which it names by identifier alone.
 */
namespace vrk.core.decks.messages;

[VrkJsonMessage]
public sealed class DeleteDeck(DeckID deckID)
{
    [JsonName("deckID")]
    public DeckID DeckID => deckID;
}
