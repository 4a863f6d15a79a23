using vantrel.decks.model;
using vantrel.tournaments.messages;
using vantrel.tournaments.older;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.errors;
using vrk.core.ids;

namespace vantrel.tournaments.limited;

/// <summary>Has the server keep the deck that the player has built for a run.</summary>
public sealed class TournamentDeckSaveToServer(TournamentEntryID entry, SerializableDeck deck) : DeckSaveRequest(deck)
{
    private readonly TournamentID? tournament = VantrelTournamentUtil.TournamentIDForEntry(entry);
    private TournamentV2DeckValidationResults? results;

    protected override void addResponseListeners()
    {
        base.addResponseListeners();
        listen<TournamentV2DeckValidationResults>(take);
        listen<TournamentV2PlayerUpdated>(finish);
        listen<TournamentV2SaveLimitedDeckError>(refuse);
        listen<AsyncTournamentDeckSaved>(finish);
    }

    protected override void sendRequest()
    {
        // The run has ended while the player built its deck.
        if (tournament is null)
        {
            refuse("tournament.error.tournament_over");
            return;
        }

        Session.Write(VantrelTournamentUtil.IsLegacyTournament(tournament)
            ? new SaveLimitedDeck(entry, deck)
            : new TournamentV2SaveLimitedDeck(tournament, entry, deck));
    }

    /// <summary>A new deck gets its identifier from the server.</summary>
    private void take(TournamentV2DeckValidationResults message)
    {
        if (Equals(message.TournamentID, tournament) && (deck.DeckID.Equals(SerializableDeck.EMPTY_DECKID) || deck.DeckID.Equals(message.DeckID)))
        {
            results = message;
        }
    }

    /// <summary>
    /// Not every server tells before whether anything is wrong with the deck. But the run also changes for other reasons: then it has another deck.
    /// </summary>
    private void finish(TournamentV2PlayerUpdated message)
    {
        if (message.Player is not { } run || !entry.Equals(run.PlayerID))
        {
            return;
        }

        if ((results?.Deck ?? (run.Decks is { Length: > 0 } decks ? Array.Find(decks, hasSameCards) : deck)) is { } saved)
        {
            finish(saved, results?.ValidationResults ?? []);
        }
    }

    private bool hasSameCards(SerializableDeck other) =>
        cardsOf(other).CountBy(static card => card).ToHashSet().SetEquals(cardsOf(deck).CountBy(static card => card));

    private static ArchetypeID[] cardsOf(SerializableDeck deck) => deck.Piles.GetValueOrDefault(DeckConstants.GENERAL_PILE) ?? [];

    private void finish(AsyncTournamentDeckSaved message)
    {
        if (deck.DeckID.Equals(SerializableDeck.EMPTY_DECKID) || deck.DeckID.Equals(message.DeckID))
        {
            finish(message.Deck!, message.Validation);
        }
    }

    private void refuse(TournamentV2SaveLimitedDeckError message) => refuse(message.Error);

    private void refuse(string? reason)
    {
        fail(new ErrorInfo { Code = DeckErrorCodes.DECK_SAVE_FAILED, Exception = reason is null ? null : new InvalidOperationException(reason) });
        WaitingForResponse = false;
    }
}
