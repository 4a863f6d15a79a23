using vrk.core.decks.messages;

namespace vrk.core.decks;

/// <summary>
/// Has the server keep a deck of the player's own. Once that has succeeded, <see cref="Decks"/> has it as well. A new deck has the empty
/// identifier, and gets its own from the server.
/// </summary>
public sealed class SaveDeckToServer(SerializableDeck deck) : DeckSaveRequest(deck)
{
    protected override void addResponseListeners()
    {
        base.addResponseListeners();
        listen<DeckSaved>(finish);
    }

    protected override void sendRequest() => Session.Write(new SaveDeck(deck));

    /// <summary>
    /// Others may be saved at the same time. A new one is that which nobody knows yet: <see cref="Decks"/> hears of it after this, as the last
    /// listener is told first.
    /// </summary>
    private void finish(DeckSaved message)
    {
        var isNew = deck.DeckID.Equals(SerializableDeck.EMPTY_DECKID);

        if (isNew ? !Finder.FindOrThrow<Decks>().All.ContainsKey(message.DeckID) : message.DeckID.Equals(deck.DeckID))
        {
            finish(message.Deck, message.ValidationResults);
        }
    }
}
