using vrk.core.decks;
using vrk.core.match;

namespace vantrel.deckEditor.sidedeck;

/// <summary>The player plays on with this deck.</summary>
public sealed class SideboardSaved : NetworkMessageEvent
{
    [JsonName("gameID")]
    public GameID? GameID { get; init; }

    [JsonName("deck")]
    public SerializableDeck Deck { get; init; } = new();
}
