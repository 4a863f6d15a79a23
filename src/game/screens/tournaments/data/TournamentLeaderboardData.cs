using vantrel.tournaments.records;

namespace vantrel.tournaments.data;

/// <summary>What counts in the standings.</summary>
public sealed class TournamentLeaderboardData(TournamentV2Definition tournament) : DataComponent
{
    public int LossValue { get; } = tournament.LeaderboardData?.LossValue ?? 0;

    /// <summary>How many runs count; -1 for all.</summary>
    public int Runs { get; } = tournament.LeaderboardData?.Runs ?? 0;

    public int WinValue { get; } = tournament.LeaderboardData?.WinValue ?? 0;
}
