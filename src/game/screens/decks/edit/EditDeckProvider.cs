using vrk.core.decks;

namespace vantrel.decks.edit;

/// <summary>Hands the deck that is to be built to the screen on which that is done. A service that stays.</summary>
public sealed class EditDeckProvider : Component
{
    private DeckID? savedDeck;

    /// <summary>As in the deck's <see cref="DeckSave"/>, for those who can't see it.</summary>
    public bool UnsavedChanges { get; set; }

    /// <summary>The screen takes it away as it opens.</summary>
    public DeckBuilderConfig? Config { get; set; }

    /// <summary>The deck that the player saved last, for the screen on which they choose one next. It is told once.</summary>
    public DeckID? TakeSavedDeck()
    {
        var saved = savedDeck;
        savedDeck = null;
        return saved;
    }

    public void NoteSavedDeck(DeckID deck) => savedDeck = deck;
}
