using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player has built a deck of the cards that they got. It may be unfinished, but has nothing else in it.</summary>
[KeysAsWritten]
internal sealed class TournamentV2SaveLimitedDeck : TournamentRequest
{
    public required SerializableDeck Deck { get; init; }

    public override object Refuse(string reason) => new TournamentV2SaveLimitedDeckError(reason);

    /// <summary>Keeps the deck of a run, with all that is wrong with it.</summary>
    /// <exception cref="RefusedException">It has cards that the player didn't get.</exception>
    public static (SerializableDeck Deck, DeckValidationResult Result) Keep(
        Session session, Account account, HeldTournament held, TournamentRun run, SerializableDeck built)
    {
        var cards = session.Server.Cards;

        // Before they have any cards they have yet to choose their packs, or to pick.
        if (!run.IsActive || !held.Of.BuildsDeck || run.Collection.Length == 0 || !built.IsWhole || !built.IsOfSize || !SealedDecks.IsOfPool(built, run, cards))
        {
            throw new RefusedException("tournament.error.invalid_deck");
        }

        var deck = SealedDecks.Keep(built, run, cards);
        TournamentRuns.Change(account, run, one => one with { Deck = deck });
        return (deck, DeckRules.Check(deck, DeckFormat.Draft, account, cards));
    }

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        var (deck, result) = Keep(session, account, held, run, Deck);
        session.Send(new TournamentV2DeckValidationResults(held.ID, deck.DeckID, deck, [result]));
        session.Send(new TournamentV2PlayerUpdated(held.ID, held.RoundID, session.Server.Tournaments.PlayerOf(account, TournamentRuns.Find(account, run.ID)!)));
    }
}

[KeysAsWritten]
internal sealed record TournamentV2SaveLimitedDeckError(LocalizableText Error);

[KeysAsWritten]
internal sealed record TournamentV2DeckValidationResults(Guid TournamentID, Guid DeckID, SerializableDeck Deck, DeckValidationResult[] ValidationResults);
