/*
 * Builds the data for one tournament's screen from its definition, the round to display and the
 * player's entry, with extra server answers for a legacy tournament. execute looks these up in
 * turn, and when one is missing it ends with both results still null, so the caller has to yield
 * the command and then check TournamentData. BackgroundData comes last because it reads the
 * description out of TournamentData. A run that gets as far as composing also changes a stored
 * preference through forgetMatch.
 */
using System.Collections;
using vantrel.data;
using vantrel.preferences;
using vantrel.tournaments.bracket;
using vantrel.tournaments.data;
using vantrel.tournaments.league;
using vantrel.tournaments.live;
using vantrel.tournaments.older;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.run;

/// <summary>Makes all the data that a tournament's own screen shows.</summary>
/// <param name="former">What the screen has shown so far; null for nothing. A live round goes on from there.</param>
public sealed class InitializeTournamentV2SceneData(TournamentID tournamentID, DataComposition? former = null) : Command
{
    /// <summary>Null if the player has no run there, or nobody knows the tournament.</summary>
    public DataComposition? TournamentData { get; private set; }

    public DataComposition? BackgroundData { get; private set; }

    protected override IEnumerator execute()
    {
        if (VantrelTournamentUtil.FindDefinition(tournamentID) is not { } tournament
            || VantrelTournamentTimeUtil.GetRoundToDisplay(tournament) is not { } round)
        {
            Log.Error($"Arrived on Tournaments scene, but can't find a tournament definition for {tournamentID}");
            yield break;
        }

        if (VantrelTournamentUtil.FindCurrentEntry(tournamentID) is not { } entry)
        {
            yield break;
        }

        var tiebreakers = null as int?;

        if (VantrelTournamentUtil.IsLegacyTournament(tournamentID))
        {
            // A legacy run needs its list of games from the server first, and the predicate takes
            // only an answer for this same entry. On failure TournamentData stays null, and
            // TournamentSceneDataProvider then keeps what it already shows, or leaves the scene if
            // it has shown nothing.
            var history = new AskOlderTournament<AsyncTournamentGameHistoryList>(
                new GetAsyncTournamentGameHistory(tournamentID, entry.PlayerID!), answer => entry.PlayerID!.Equals(answer.EntryID));
            yield return history;

            // The run has ended just now.
            if (history.FailureResponse is not null)
            {
                yield break;
            }

            var older = AsyncTournamentsProvider.Find();

            if (older.GetTournamentProgress(tournamentID) is { } progress)
            {
                // Active is carried over from the entry found above. Without progress that entry
                // is used unchanged.
                entry = OlderTournaments.Convert(progress, older.GetTournamentDefinition(tournamentID)!, entry.Active, history.SuccessResponse?.Games);
            }

            if (round.LeagueData is not null)
            {
                var left = new GetLeagueTiebreakersRemainingCommand(tournamentID, entry.PlayerID!);
                yield return left;
                tiebreakers = left.Result?.TiebreakersRemaining;
            }
        }

        // A run in progress isn't counted as finished: with RunCount 3 an active entry gives 2, an
        // ended one 3. A missing rank reaches the prizes as -1. forgetMatch is called only here,
        // after the early exits, so a load that stops before this keeps the mark of the last match
        // for the next one.
        TournamentData = TournamentCommands.Compose(
            tournament,
            round,
            entry,
            new TournamentRunData(tournament, entry.Active ? entry.RunCount - 1 : entry.RunCount, !entry.Active),
            isOfRound: true,
            new TournamentRankData($"{entry.Rank}"),
            new TournamentGameHistoryData(entry, isFromMatch: forgetMatch()),
            new TournamentLeagueData(round, entry, tiebreakers),
            new TournamentAvailablePrizesData(tournamentID, entry.PlayerID, entry.Rank ?? -1));

        if (TournamentData.TryGetOne<TournamentSynchronousRoundsData>() is { } live)
        {
            live.GoOnFrom(former?.TryGetOne<TournamentSynchronousRoundsData>());
            var calls = new TournamentSynchronousGameNotificationLookup(tournamentID, entry.PlayerID!);
            TournamentData.Add(calls, new SynchronousMatchData(calls.Version > 0 ? calls.FirstMatchingNotification<TournamentV2MatchReady>() : null));
        }

        BackgroundData = new DataComposition(new BasicImage(TournamentData.GetOne<TournamentDescriptionData>().GetRound(round.RoundID).BackgroundArtID));
    }

    /// <summary>What a match has changed moves once.</summary>
    /// <returns>Whether the player comes from one.</returns>
    private bool forgetMatch()
    {
        // Clearing the preference makes a reload for the same match answer false, so the screen
        // treats the result as new only once. An ID of another tournament is left in place for
        // that one's screen.
        var last = Prefs.Instance.IDForLastCompleteTournamentGame;

        if (last.Get().Get() != $"{tournamentID}")
        {
            return false;
        }

        last.Set("");
        return true;
    }
}
