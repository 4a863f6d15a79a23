using vrk.core.decks.messages;
using vrk.core.match;

namespace vantrel.deckEditor.sidedeck;

/// <summary>The player plays on with the deck that they had.</summary>
public sealed class SideboardSaveFailed : NetworkMessageEvent
{
    [JsonName("gameID")]
    public GameID? GameID { get; init; }

    /// <summary>What is wrong with the other one.</summary>
    [JsonName("validation")]
    public DeckValidationResult? Validation { get; init; }

    /// <summary>Whether it has other cards than the player.</summary>
    [JsonName("consistencyFailed")]
    public bool ConsistencyFailed { get; init; }
}
