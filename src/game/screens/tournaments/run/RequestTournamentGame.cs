/*
 * Picks the server request for a run's next match by the kind of tournament that the entry belongs
 * to, and marks the match context as an event game. PlayTournamentGame creates it with the deck
 * just selected, or else the run's own.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.match.start;
using vantrel.tournaments.messages;
using vantrel.tournaments.older;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.matchmaking;

namespace vantrel.tournaments.run;

/// <summary>Asks for the next match of a run.</summary>
/// <param name="entryID">The run.</param>
/// <param name="deckID">Null for the one that the run has.</param>
public sealed class RequestTournamentGame(TournamentEntryID entryID, DeckID? deckID) : MatchRequest
{
    /// <summary>
    /// Null, so no request, if the entry belongs to no known tournament, or if a tournament that
    /// isn't legacy has no active round, since its request must name one.
    /// </summary>
    protected override IRequest? GetRequest() => VantrelTournamentUtil.TournamentIDForEntry(entryID) is not { } tournament ? null
        : VantrelTournamentUtil.IsLegacyTournament(tournament) ? new VantrelStartAsyncTournamentGame(entryID, deckID, selectedTotem: null)
        : TournamentsV2Provider.Find().GetActiveTournamentRound(tournament)?.RoundID is { } round
            ? new StartTournamentV2Game(tournament, entryID, round, deckID, Guid.Empty)
            : null;

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = GameModes.Event });
}
