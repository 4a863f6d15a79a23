using vrk.core.decks.messages;
using vrk.core.errors;

namespace vrk.core.decks;

/// <summary>Has the server keep a deck: among the player's own, or wherever else it belongs.</summary>
public abstract class DeckSaveRequest(SerializableDeck deck) : RequestCommand, IFailable
{
    public ErrorInfo Status { get; private set; }

    public bool Success => Status.Succeeded;

    /// <summary>The deck as the server has it; null if it refused.</summary>
    public SerializableDeck? SavedDeck { get; private set; }

    /// <summary>What the server finds wrong with the deck, which it keeps all the same.</summary>
    public DeckValidationResult[] Validation { get; private set; } = [];

    protected SerializableDeck deck { get; } = deck ?? throw new ArgumentNullException(nameof(deck));

    protected override void addResponseListeners() => listen<DeckSaveFailed>(refuse);

    protected override void fail(ErrorInfo error) => Status = error;

    /// <summary>The server has the deck.</summary>
    protected void finish(SerializableDeck saved, DeckValidationResult[] validation)
    {
        (SavedDeck, Validation) = (saved, validation);
        WaitingForResponse = false;
    }

    /// <summary>Others may be saved at the same time.</summary>
    private void refuse(DeckSaveFailed message)
    {
        if (message.DeckID.Equals(deck.DeckID))
        {
            Status = DeckErrorCodes.DECK_SAVE_FAILED;
            WaitingForResponse = false;
        }
    }
}
