namespace vantrel.tournaments.records;

/// <summary>The newer form of a round's rules. Where it is there, it counts.</summary>
public sealed class TournamentV2RoundSettings : TournamentV2RoundRules
{
    [JsonName("TargetWins")]
    public int? TargetWins { get; set; }

    [JsonName("MatchStructures")]
    public TournamentV2MatchStructures[]? MatchStructures { get; set; }
}
