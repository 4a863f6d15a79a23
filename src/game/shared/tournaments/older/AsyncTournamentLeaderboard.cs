using vantrel.tournaments.records;

namespace vantrel.tournaments.older;

/// <summary>What counts in the standings, and what they bring.</summary>
public sealed class AsyncTournamentLeaderboard
{
    [JsonName("Runs")]
    public int Runs { get; set; }

    [JsonName("WinValue")]
    public int WinValue { get; set; }

    [JsonName("LossValue")]
    public int LossValue { get; set; }

    [JsonName("PrizeTable")]
    public AsyncTournamentPrize[]? PrizeTable { get; set; }
}
