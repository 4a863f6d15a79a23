namespace vantrel.tournaments.records;

/// <summary>Who plays whom in a live round.</summary>
public enum TournamentV2SynchronousPairingStrategies
{
    None,
    Swiss,
    SingleElimination,
    DoubleElimination,
}
