using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.sessions;

namespace vantrel.server.conversations.decks;

/// <summary>Asks to keep a deck, in place of the one with its identifier. A new one has the empty identifier and gets another.</summary>
internal sealed class SaveDeck : Request
{
    private const int longestName = 30;
    private const int mostDecks = 60;

    public required SerializableDeck Deck { get; init; }

    public override object Refuse(string reason) => new DeckSaveFailed(Deck.DeckID);

    protected override void Answer(Session session, Account account)
    {
        var cards = session.Server.Cards.Present;
        var decks = PlayerDecks.Of(account, cards);
        var place = decks.FindIndex(deck => deck.DeckID == Deck.DeckID);
        check(cards, isNew: place < 0, decks.Count);
        var saved = Deck.DeckID == Guid.Empty ? Deck with { DeckID = Guid.NewGuid() } : Deck;

        if (place < 0)
        {
            decks.Add(saved);
        }
        else
        {
            decks[place] = saved;
        }

        PlayerDecks.Keep(account, decks);
        session.Send(new DeckSaved(saved.DeckID, saved, []));
    }

    private void check(Edition cards, bool isNew, int count)
    {
        var known = cards.Archetypes.Select(card => card.ID).ToHashSet();

        if (Deck.DeckName.Length > longestName || (isNew && (count >= mostDecks || Deck.DeckID != Guid.Empty))
            || Deck.Piles.Values.Any(pile => !pile.All(known.Contains)))
        {
            throw new RefusedException("deck");
        }
    }
}

internal sealed record DeckSaved(Guid DeckID, SerializableDeck Deck, object[] ValidationResults);

internal sealed record DeckSaveFailed(Guid DeckID);
