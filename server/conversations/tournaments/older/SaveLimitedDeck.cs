/*
 * Stores the deck that a player built for a run and reports it twice: first as the run's deck,
 * then as saved, with the verdict of the rules. The storing is left to
 * TournamentV2SaveLimitedDeck.Keep.
 */
using vantrel.server.accounts;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments.older;

/// <summary>The player has built a deck of the cards that they got.</summary>
[KeysAsWritten]
internal sealed class SaveLimitedDeck : OlderTournamentRequest
{
    public required SerializableDeck Deck { get; init; }

    /// <summary>
    /// The reason is dropped, since this message carries only the deck's identifier.
    /// </summary>
    public override object Refuse(string reason) => new DeckSaveFailed(Deck.DeckID);

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run)
    {
        // What goes out below is the deck that Keep returns, not the one that the client sent.
        var (deck, result) = TournamentV2SaveLimitedDeck.Keep(session, account, held, run, Deck);
        session.Send(new AsyncTournamentDeckUpdated(held.ID, run.ID, deck, run.Collection));
        session.Send(new AsyncTournamentDeckSaved(deck.DeckID, deck, [result]));
    }
}

[KeysAsWritten]
internal sealed record AsyncTournamentDeckUpdated(Guid TournamentID, Guid EntryID, SerializableDeck? Deck, Guid[] LimitedCollection);

[KeysAsWritten]
internal sealed record AsyncTournamentDeckSaved(Guid DeckID, SerializableDeck Deck, DeckValidationResult[] Validation);
