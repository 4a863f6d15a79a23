namespace vantrel.deckEditor.table;

/// <summary>A part of the screen into which cards can be dragged.</summary>
public sealed class DeckEditDropZone : Component
{
    /// <summary>Whether it has the cards that a deck can be built of. Otherwise it has the pile of the deck that is shown.</summary>
    [Authored]
    public bool IsPool { get; private set; }
}
