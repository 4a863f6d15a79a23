using vrk.core.decks;
using vrk.core.endorsement;

namespace vantrel.decks.edit;

/// <summary>Hands the deck that is to be built to the screen on which that is done. A service that stays.</summary>
public sealed class EditDeckProvider : Component
{
    private DeckID? last;

    /// <summary>As in the deck's <see cref="DeckSave"/>, for those who can't see it.</summary>
    public bool UnsavedChanges
    {
        get;
        set => (field, GivenUpFor) = (value, null);
    }

    /// <summary>As the player asked to leave with this, they said that their changes may go. Whoever goes on building takes that back.</summary>
    public Request? GivenUpFor { get; set; }

    /// <summary>Whether the changes may go now. They stay if something else has kept the player on the screen.</summary>
    public bool GivesChangesUp => GivenUpFor is { Denied: false };

    /// <summary>The screen takes it away as it opens.</summary>
    public DeckBuilderConfig? Config { get; set; }

    /// <summary>
    /// The deck that the player saved last, or from which they come back, for the screen on which they choose one next. It is told once.
    /// </summary>
    public DeckID? TakeDeck()
    {
        var deck = last;
        last = null;
        return deck;
    }

    public void NoteDeck(DeckID deck) => last = deck;
}
