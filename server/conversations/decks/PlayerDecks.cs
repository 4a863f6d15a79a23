using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;
using vantrel.server.situations;

namespace vantrel.server.conversations.decks;

/// <summary>The decks of an account. It begins with those that are made for new players.</summary>
internal static class PlayerDecks
{
    /// <summary>The pile with the picture on the deck's box.</summary>
    public const string BoxPile = "AvatarPile";

    private const string note = "decks";

    /// <summary>Those are made for all ways to play.</summary>
    private static readonly string[] flavors = Array.ConvertAll(DeckFormat.All, format => format.Flavor);

    public static List<SerializableDeck> Of(Account account, Edition cards) =>
        account.Note<List<SerializableDeck>>(note) ?? Change(account, cards, static decks => decks);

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

    private static List<SerializableDeck> beginningOf(Account account, Edition cards) =>
    [
        .. cards.Set.Decks.Where(deck => deck.IsStarter).Select(GetDisplayDecks.Shown).Concat(Situation.Of(account).DecksOf(cards))
            .Select(deck => deck with { DeckID = Guid.NewGuid(), Attributes = [.. deck.Attributes, new(CardAttributes.DeckFlavors, flavors)] }),
    ];
}
