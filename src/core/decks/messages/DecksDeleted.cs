/*
 * Names several deleted decks at once; the array is empty if the message has none.
 */
namespace vrk.core.decks.messages;

public sealed class DecksDeleted : NetworkMessageEvent
{
    [JsonName("deckIDs")]
    public DeckID[] DeckIDs { get; init; } = [];
}
