using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.decks;
using vantrel.server.matches;

namespace vantrel.server.tournaments;

/// <summary>What players begin a run with.</summary>
internal static class Entries
{
    /// <param name="server">Has the cards.</param>
    /// <param name="account">The player.</param>
    /// <param name="held">The tournament.</param>
    /// <param name="deck">The one that they bring; null for any of theirs where they have to bring one.</param>
    /// <param name="dice">For what they get by lot.</param>
    public static TournamentRun Begin(LocalServer server, Account account, HeldTournament held, SerializableDeck? deck, ref Dice dice)
    {
        var run = new TournamentRun(Guid.NewGuid(), held.ID, held.Number, held.Of.Name, 1);
        return held.Of.Decks switch
        {
            DeckSource.Own => run with { Deck = deck ?? PlayerDecks.AnyOf(account, server.Cards) },
            DeckSource.Hero => run with { Deck = deck },
            DeckSource.Each => run,
            DeckSource.Lent => lend(run, dice.Pick(server.Cards.Set.Decks)),
            DeckSource.League or DeckSource.Drafted => run,
            _ => run with { Choices = PacksOf(server) },
        };
    }

    /// <summary>A pack of each set.</summary>
    public static Guid[] PacksOf(LocalServer server) =>
        [.. server.Cards.Set.Belongings.Where(static one => one.Kind == BelongingKind.Pack).Select(static one => one.ID)];

    private static TournamentRun lend(TournamentRun run, ThemeDeck deck)
    {
        var shown = SerializableDeck.Of(deck);
        return run with { Deck = shown, Collection = shown.Piles[DeckPiles.General] };
    }
}
