namespace vantrel.tournaments.records;

/// <summary>What begins a round.</summary>
public enum TournamentV2StartStrategies
{
    Asynchronous,
    AdminTrigger,
    Continuous,
    Timed,
}
