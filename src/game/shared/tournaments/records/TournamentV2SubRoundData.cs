namespace vantrel.tournaments.records;

/// <summary>What came of a part of a live round.</summary>
public sealed class TournamentV2SubRoundData
{
    [JsonName("SubRoundWins")]
    public int SubRoundWins { get; set; }

    [JsonName("SubRoundLosses")]
    public int SubRoundLosses { get; set; }

    [JsonName("SubRoundByes")]
    public int SubRoundByes { get; set; }

    [JsonName("SubRoundMatches")]
    public TournamentV2Match[] SubRoundMatches { get; set; } = [];
}
