/*
 * Holds the products that one entry has waiting from one interval of a league round.
 */
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.tournaments.records;

/// <summary>Products of a league that wait for the player.</summary>
public sealed class LeagueIntervalClaim
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("IntervalID")]
    public TournamentLeagueIntervalID? IntervalID { get; set; }

    /// <summary>
    /// Plain archetypes, where the other claims hold RewardDefinition.
    /// </summary>
    [JsonName("Prizes")]
    public ArchetypeID[] Prizes { get; set; } = [];

    /// <summary>
    /// May be null; its type differs from the TournamentRewardSelectionID of the other claims.
    /// </summary>
    [JsonName("Selections")]
    public WrappedID[]? Selections { get; set; }
}
