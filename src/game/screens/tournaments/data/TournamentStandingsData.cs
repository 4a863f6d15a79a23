namespace vantrel.tournaments.data;

/// <summary>The standings, by place. Lists that weren't asked for are null.</summary>
public sealed class TournamentStandingsData(
    SortedDictionary<int, TournamentMatchPlayerData>? topPlayers,
    SortedDictionary<int, TournamentMatchPlayerData>? surroundingPlayers,
    SortedDictionary<int, TournamentMatchPlayerData>? qualifiers) : DataComponent
{
    public SortedDictionary<int, TournamentMatchPlayerData>? StandingsTopPlayers { get; set; } = topPlayers;

    /// <summary>The player and those next to them.</summary>
    public SortedDictionary<int, TournamentMatchPlayerData>? StandingsSurroundingPlayers { get; set; } = surroundingPlayers;

    public SortedDictionary<int, TournamentMatchPlayerData>? QualifierStandings { get; set; } = qualifiers;
}
