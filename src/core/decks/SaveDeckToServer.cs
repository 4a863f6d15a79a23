using vrk.core.decks.messages;
using vrk.core.errors;

namespace vrk.core.decks;

/// <summary>
/// Has the server keep a deck. Once that has succeeded, <see cref="Decks"/> has it as well. A new deck has the empty identifier, and gets
/// its own from the server.
/// </summary>
public sealed class SaveDeckToServer(SerializableDeck deck) : RequestCommand, IFailable
{
    private readonly SerializableDeck deck = deck ?? throw new ArgumentNullException(nameof(deck));

    public ErrorInfo Status { get; private set; }

    public bool Success => Status.Succeeded;

    /// <summary>The deck as the server has it; null if it refused.</summary>
    public SerializableDeck? SavedDeck { get; private set; }

    /// <summary>What the server finds wrong with the deck, which it keeps all the same.</summary>
    public DeckValidationResult[] Validation { get; private set; } = [];

    protected override void addResponseListeners()
    {
        listen<DeckSaved>(finish);
        listen<DeckSaveFailed>(refuse);
    }

    protected override void sendRequest() => Session.Write(new SaveDeck(deck));

    protected override void fail(ErrorInfo error) => Status = error;

    /// <summary>Others may be saved at the same time. A new one is that which nobody knows yet.</summary>
    private void finish(DeckSaved message)
    {
        var isNew = deck.DeckID.Equals(SerializableDeck.EMPTY_DECKID);

        if (isNew ? !Finder.FindOrThrow<Decks>().All.ContainsKey(message.DeckID) : message.DeckID.Equals(deck.DeckID))
        {
            (SavedDeck, Validation) = (message.Deck, message.ValidationResults);
            WaitingForResponse = false;
        }
    }

    private void refuse(DeckSaveFailed message)
    {
        if (message.DeckID.Equals(deck.DeckID))
        {
            Status = DeckErrorCodes.DECK_SAVE_FAILED;
            WaitingForResponse = false;
        }
    }
}
