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
using vrk.core.zarnServer;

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
        if (VantrelTournamentUtil.FindDefinition(tournamentID) is not { } tournament || VantrelTournamentTimeUtil.GetRoundToDisplay(tournament) is not { } round)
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
            var history = new WriteToSessionAndAwaitResponse<AsyncTournamentGameHistoryList>(
                SessionProvider.Find(), new GetAsyncTournamentGameHistory(tournamentID, entry.PlayerID!), answer => entry.PlayerID!.Equals(answer.EntryID));
            yield return history;
            var older = AsyncTournamentsProvider.Find();

            if (older.GetTournamentProgress(tournamentID) is { } progress)
            {
                entry = OlderTournaments.Convert(progress, older.GetTournamentDefinition(tournamentID)!, entry.Active, history.Response?.Games);
            }

            if (round.LeagueData is not null)
            {
                var left = new GetLeagueTiebreakersRemainingCommand(tournamentID, entry.PlayerID!);
                yield return left;
                tiebreakers = left.Result?.TiebreakersRemaining;
            }
        }

        var description = new TournamentDescriptionData(tournament);
        var shown = description.GetRound(round.RoundID);
        var run = new TournamentRunData(tournament, entry.Active ? entry.RunCount - 1 : entry.RunCount, !entry.Active);
        var rounds = new TournamentMultiRoundData(tournament, entry, run, new TournamentBuyInData(tournament));
        TournamentData = new DataComposition(
            new BasicName(shown.Title),
            new BasicDescription(shown.Description),
            new BasicImage(shown.KeyArtID),
            description,
            new TournamentRoundData(round),
            run,
            new TournamentLimitedFormatData(round, entry),
            new TournamentProgressData(entry, round),
            new TournamentRankData($"{entry.Rank}"),
            new TournamentPrizeTableData(tournament, specificRound: -1, skipLeaderboard: false),
            new TournamentLeaderboardData(tournament),
            new IDComponent<TournamentID>(tournamentID),
            new TournamentGameHistoryData(entry, isFromMatch()),
            new TournamentTimeData(tournament, specificRound: -1),
            new TournamentLeagueData(round, entry, tiebreakers),
            new TournamentAvailablePrizesData(tournamentID, entry.PlayerID, entry.Rank ?? -1),
            new TournamentURLData(tournament, round),
            rounds,
            new SelectedData(rounds.Find(round.RoundNumber)));
        HeroLeagueUtils.AddHero(TournamentData, round, entry);

        if (DisplayTournamentBracketViewPrompt.Make(tournamentID, TournamentData.GetOne<TournamentRoundData>(), entry.ShardID) is { } live)
        {
            live.GoOnFrom(former?.TryGetOne<TournamentSynchronousRoundsData>());
            var calls = new TournamentSynchronousGameNotificationLookup(tournamentID, entry.PlayerID!);
            TournamentData.Add(live, calls, new SynchronousMatchData(calls.Version > 0 ? calls.FirstMatchingNotification<TournamentV2MatchReady>() : null));
        }

        BackgroundData = new DataComposition(new BasicImage(shown.BackgroundArtID));
    }

    /// <summary>What a match has changed moves once.</summary>
    private bool isFromMatch()
    {
        var last = Prefs.Instance.IDForLastCompleteTournamentGame;

        if (last.Get().Get() != $"{tournamentID}")
        {
            return false;
        }

        last.Set("");
        return true;
    }
}
