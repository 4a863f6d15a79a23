namespace vantrel.tournaments.records;

/// <summary>The stretches of time of a league.</summary>
public sealed class TournamentV2LeagueData
{
    [JsonName("Intervals")]
    public TournamentV2LeagueIntervalData[] Intervals { get; set; } = [];
}
