using vrk.core.decks;

namespace vantrel.decks.select;

/// <summary>The deck that the player has chosen for a game.</summary>
public sealed class SelectedDeck : DataComponent
{
    /// <summary>Null if they chose none.</summary>
    public DeckComponent? Deck { get; set; }

    public bool SelectionMade { get; set; }
}
