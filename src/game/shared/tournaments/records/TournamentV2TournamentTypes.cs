namespace vantrel.tournaments.records;

/// <summary>What a tournament is one of.</summary>
public enum TournamentV2TournamentTypes
{
    Standard,

    /// <summary>Who does well goes on in another one.</summary>
    Qualifier,
    Regional,
    National,
    Worlds,
}
