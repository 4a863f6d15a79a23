namespace vantrel.tournaments.records;

/// <summary>How several runs of one player count in the standings.</summary>
public enum TournamentV2LeaderboardMultiRunHandling
{
    Additive,
    MultipleEntries,
    Overwrite,
}
