namespace vantrel.tournaments.older;

/// <summary>The player and those next to them.</summary>
public sealed class AsyncTournamentLeaderboardPlayerRankAndSurroundingStandings : NetworkMessageEvent
{
    /// <summary>By rank, from 0.</summary>
    [JsonName("StandingMap")]
    public Dictionary<int, AsyncTournamentStanding> StandingMap { get; set; } = [];
}
