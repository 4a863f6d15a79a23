using vantrel.decks.model;

namespace vantrel.deckEditor.table;

/// <summary>A part of the screen into which cards can be dragged.</summary>
public sealed class DeckEditDropZone : Component
{
    /// <summary>Whether it has the cards that a deck can be built of. Otherwise it has a pile of the deck.</summary>
    [Authored]
    public bool IsPool { get; private set; }

    /// <summary>Which pile; null for the one that is shown.</summary>
    [Authored]
    public ArchetypeSourceData.Sources? Pile { get; private set; }
}
