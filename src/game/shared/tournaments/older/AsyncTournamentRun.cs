using vantrel.tournaments.records;

namespace vantrel.tournaments.older;

/// <summary>What a run costs, brings and lasts.</summary>
public sealed class AsyncTournamentRun
{
    [JsonName("EntryFee")]
    public AsyncTournamentEntryFee[]? EntryFee { get; set; }

    [JsonName("PrizeTable")]
    public AsyncTournamentPrize[]? PrizeTable { get; set; }

    [JsonName("AllowDeckSwitching")]
    public bool AllowDeckSwitching { get; set; }

    /// <summary>Below 1 for no limit, like the others.</summary>
    [JsonName("MaxWins")]
    public int MaxWins { get; set; }

    [JsonName("MaxLosses")]
    public int MaxLosses { get; set; }

    [JsonName("MaxGames")]
    public int MaxGames { get; set; }
}
