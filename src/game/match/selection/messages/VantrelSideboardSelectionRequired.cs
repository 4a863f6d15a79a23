using vrk.core.decks;
using vrk.core.match.selection.messages;

namespace vantrel.match.selection.messages;

/// <summary>Between two games of a match, players may change their decks.</summary>
public sealed class VantrelSideboardSelectionRequired : SelectionMessage
{
    /// <summary>What the player has now.</summary>
    [JsonName("deckOption")]
    public SerializableDeck? Deck { get; set; }

    /// <summary>Whether the player has lost the last game, and so chooses who begins.</summary>
    [JsonName("loser")]
    public bool Loser { get; set; }

    [JsonName("required")]
    public bool Required { get; set; }

    /// <summary>By the server's clock, in milliseconds.</summary>
    [JsonName("currentTime")]
    public long CurrentTime { get; set; }
}
