using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;

namespace vantrel.server.conversations.decks;

/// <summary>The decks of an account. It begins with those that are made for new players.</summary>
internal static class PlayerDecks
{
    private const string note = "decks";

    /// <summary>Those are made for all ways to play.</summary>
    private static readonly string[] flavors = Array.ConvertAll(DeckFormat.All, format => format.Flavor);

    public static List<SerializableDeck> Of(Account account, Edition cards)
    {
        if (account.Note<List<SerializableDeck>>(note) is { } decks)
        {
            return decks;
        }

        List<SerializableDeck> starters = [.. cards.Set.Decks.Where(deck => deck.IsStarter).Select(deck => GetDisplayDecks.Shown(deck) is var shown
            ? shown with { DeckID = Guid.NewGuid(), Attributes = [.. shown.Attributes, new(CardAttributes.DeckFlavors, flavors)] }
            : shown)];
        Keep(account, starters);
        return starters;
    }

    public static void Keep(Account account, List<SerializableDeck> decks) => account.SetNote(note, decks);
}
