using vantrel.tournaments.records;

namespace vantrel.tournaments.data;

/// <summary>What can be won in a tournament.</summary>
public sealed class TournamentPrizeTableData : DataComponent
{
    /// <param name="tournament">The tournament.</param>
    /// <param name="specificRound">The place of the only round that is looked at; below 0 for all.</param>
    /// <param name="skipLeaderboard">Whether ranks bring nothing there.</param>
    public TournamentPrizeTableData(TournamentV2Definition tournament, int specificRound, bool skipLeaderboard)
    {
        LeaderboardPrizeTable = skipLeaderboard ? null : tournament.LeaderboardData?.PrizeTable;
        var tables = new OrderedDictionary<int, TournamentPrizesAndSort>();

        foreach (var (i, round) in tournament.RoundData.Index())
        {
            if ((specificRound < 0 || specificRound == i) && round.PrizeTable is { Length: > 0 } prizes)
            {
                tables[round.RoundNumber] = new TournamentPrizesAndSort(prizes, round.PrizeBy == "Wins" ? RunPrizeSort.Wins : RunPrizeSort.Rank);
            }
        }

        RoundPrizeTables = tables;
    }

    /// <summary>By rank; null if ranks bring nothing.</summary>
    public IReadOnlyList<AsyncTournamentPrize>? LeaderboardPrizeTable { get; }

    /// <summary>By the numbers of the rounds.</summary>
    public IReadOnlyDictionary<int, TournamentPrizesAndSort> RoundPrizeTables { get; }

    public bool HaveLeaderboardPrizes => LeaderboardPrizeTable is { Count: > 0 };

    public bool HaveRunPrizes => RoundPrizeTables.Count > 0;
}
