/*
 * Describes one interval of a league: when it runs, how many games belong to it and which products
 * it gives.
 */
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.tournaments.records;

/// <summary>A stretch of a league's time.</summary>
public sealed class TournamentV2LeagueIntervalData
{
    [JsonName("IntervalID")]
    public TournamentLeagueIntervalID? IntervalID { get; set; }

    [JsonName("StartTime")]
    public ZarnTime StartTime { get; set; }

    [JsonName("EndTime")]
    public ZarnTime EndTime { get; set; }

    [JsonName("GamesPerInterval")]
    public int GamesPerInterval { get; set; }

    [JsonName("TiebreakerGamesPerInterval")]
    public int TiebreakerGamesPerInterval { get; set; }

    [JsonName("ProductsGivenAtStart")]
    public ArchetypeID[] ProductsGivenAtStart { get; set; } = [];

    /// <summary>
    /// False makes the round's LendsCards true, but only if ProductsGivenAtStart has at least one
    /// product.
    /// </summary>
    [JsonName("KeepProducts")]
    public bool KeepProducts { get; set; }
}
