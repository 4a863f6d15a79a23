/*
 * Sets how long each interval of a league lasts and what it allows and gives.
 */
using vrk.core.archetypes;

namespace vantrel.tournaments.older;

/// <summary>The stretches of time of a league.</summary>
public sealed class AsyncTournamentLeagueOptions
{
    [JsonName("GamesPerInterval")]
    public int GamesPerInterval { get; set; }

    /// <summary>In milliseconds.</summary>
    [JsonName("Interval")]
    public long Interval { get; set; }

    /// <summary>
    /// Starts with the second interval: OlderTournaments puts one in front, so three entries make
    /// four intervals.
    /// </summary>
    [JsonName("ProductsPerInterval")]
    public ArchetypeID[][] ProductsPerInterval { get; set; } = [];

    [JsonName("TiebreakerGamesPerInterval")]
    public int TiebreakerGamesPerInterval { get; set; }
}
