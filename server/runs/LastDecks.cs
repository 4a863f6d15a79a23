using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.runs;

/// <summary>The decks that a player had in their last runs. Clients list them nowhere, but can make decks of the player's own of them.</summary>
internal static class LastDecks
{
    private const string note = "last run decks";

    public static IEnumerable<SerializableDeck> Of(Account account) => kept(account).Values;

    /// <param name="session">The player's, which hears of it.</param>
    /// <param name="account">Whose deck it was.</param>
    /// <param name="tag">By which clients know what kind of run it was.</param>
    /// <param name="deck">Takes the place of the one before.</param>
    public static void Keep(Session session, Account account, string tag, SerializableDeck deck)
    {
        var all = kept(account);
        deck = deck with
        {
            DeckID = all.GetValueOrDefault(tag)?.DeckID ?? Guid.NewGuid(),
            Attributes = [new GameAttribute(CardAttributes.Hidden, true), new GameAttribute(CardAttributes.DeckTags, new[] { tag })],
        };
        all[tag] = deck;
        account.SetNote(note, all);
        session.SendOnceStored(new DeckSaved(deck.DeckID, deck, []));
    }

    private static Dictionary<string, SerializableDeck> kept(Account account) => account.Note<Dictionary<string, SerializableDeck>>(note) ?? [];
}
