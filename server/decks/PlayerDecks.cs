using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.situations;
using CardDefinition = vantrel.server.cards.definitions.CardDefinition;

namespace vantrel.server.decks;

/// <summary>The decks of an account. It begins with those that are made for new players.</summary>
internal static class PlayerDecks
{
    private const string note = "decks";

    private const string lastPlayed = "lastDeck";

    public static List<SerializableDeck> Of(Account account, Edition cards) =>
        account.Note<List<SerializableDeck>>(note) ?? Change(account, cards, static decks => decks);

    /// <summary>
    /// For a match that doesn't wait until they choose: the one with which they last played, or else the first with which they can. A ready-made one
    /// for whoever has none.
    /// </summary>
    public static SerializableDeck AnyOf(Account account, Edition cards)
    {
        var last = account.Note<Guid>(lastPlayed);
        return Of(account, cards).OrderByDescending(deck => deck.DeckID == last)
            .FirstOrDefault(deck => DeckRules.Check(deck, DeckFormat.Constructed, account, cards).Valid) ?? SerializableDeck.Of(cards.Set.Decks[0]);
    }

    /// <summary>The player has played with a deck. One that they have drafted, or that was lent to them, is none of theirs.</summary>
    public static void NotePlayed(Account account, Edition cards, Guid deck)
    {
        if (Of(account, cards).Exists(own => own.DeckID == deck))
        {
            account.SetNote(lastPlayed, deck);
        }
    }

    /// <summary>
    /// Changes the decks, all of it or nothing. Whoever stores something else with it calls this within the same
    /// <see cref="storage.Database.Together{T}"/>.
    /// </summary>
    /// <param name="account">Whose decks they are.</param>
    /// <param name="cards">The cards as they are now.</param>
    /// <param name="change">Adds, replaces or removes decks. If it throws, nothing has happened.</param>
    public static T Change<T>(Account account, Edition cards, Func<List<SerializableDeck>, T> change) => account.Database.Together(() =>
    {
        var decks = account.Note<List<SerializableDeck>>(note) ?? beginningOf(account, cards);
        var result = change(decks);
        account.SetNote(note, decks);
        return result;
    });

    /// <summary>Puts a ready-made deck that the player gets among their own. Their client has to hear of it once it knows of the cards.</summary>
    public static SerializableDeck Receive(Account account, Edition cards, ThemeDeck deck) => Change(account, cards, decks =>
    {
        var own = copyOf(SerializableDeck.Of(deck), cards);
        own.Piles[DeckPiles.General] = printingsOf(deck, Ownership.Of(account, cards));
        decks.Add(own);
        return own;
    });

    /// <summary>Premium copies are in it where the player has too few plain ones: those they never get, and don't pay for.</summary>
    private static Guid[] printingsOf(ThemeDeck deck, IReadOnlyDictionary<Guid, OwnedCopies> owned) => [.. deck.Cards.SelectMany(pile =>
    {
        var (plain, premium) = (pile.Card.ID, CardDefinition.PremiumIDOf(pile.Card));
        var glittering = Math.Clamp(pile.Count - owned.GetValueOrDefault(plain).Total, 0, owned.GetValueOrDefault(premium).Total);
        return Enumerable.Repeat(plain, pile.Count - glittering).Concat(Enumerable.Repeat(premium, glittering));
    })];

    private static List<SerializableDeck> beginningOf(Account account, Edition cards) =>
    [
        .. cards.Set.Decks.Where(deck => deck.IsStarter)
            .Select(SerializableDeck.Of)
            .Concat(Situation.Of(account).DecksOf(cards))
            .Select(deck => copyOf(deck, cards)),
    ];

    /// <summary>For all ways to play in which its cards are allowed.</summary>
    private static SerializableDeck copyOf(SerializableDeck deck, Edition cards)
    {
        var pile = deck.Piles[DeckPiles.General];
        var flavors = DeckFormat.All.Where(format => DeckRules.Allowed(pile, format, cards).Length == pile.Length).Select(static format => format.Flavor)
            .ToArray();
        return deck with { DeckID = Guid.NewGuid(), Attributes = [.. deck.Attributes, new(CardAttributes.DeckFlavors, flavors)] };
    }
}
