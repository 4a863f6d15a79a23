namespace vantrel.tournaments.older;

/// <summary>The best of a tournament.</summary>
public sealed class AsyncTournamentLeaderboardTopRankedStandings : NetworkMessageEvent
{
    [JsonName("Standings")]
    public AsyncTournamentStanding[] Standings { get; set; } = [];

    /// <summary>From 0; below it if the player has none.</summary>
    [JsonName("PlayerRank")]
    public int PlayerRank { get; set; }

    [JsonName("PlayerStanding")]
    public AsyncTournamentStanding? PlayerStanding { get; set; }
}
