namespace vantrel.tournaments.records;

/// <summary>What counts in the standings over all runs, and what they bring.</summary>
public sealed class TournamentV2LeaderboardData
{
    [JsonName("Runs")]
    public int Runs { get; set; }

    [JsonName("LeaderboardMultiRunHandling")]
    public TournamentV2LeaderboardMultiRunHandling LeaderboardMultiRunHandling { get; set; }

    [JsonName("WinValue")]
    public int WinValue { get; set; }

    [JsonName("LossValue")]
    public int LossValue { get; set; }

    /// <summary>By rank.</summary>
    [JsonName("PrizeTable")]
    public AsyncTournamentPrize[]? PrizeTable { get; set; }

    [JsonName("PrizeBufferTime")]
    public TimeSpan PrizeBufferTime { get; set; }
}
