/*
 * Carries the rewards that a tournament's standings brought to one entry; unlike RoundRewardClaim,
 * it names no round.
 */
using vrk.core.collection;
using vrk.core.ids;

namespace vantrel.tournaments.records;

/// <summary>Prizes of the standings that wait for the player.</summary>
public sealed class LeaderboardRewardClaim
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }

    [JsonName("Prizes")]
    public RewardDefinition[] Prizes { get; set; } = [];

    /// <summary>
    /// Starts as null, unlike Prizes, so check it before looping.
    /// </summary>
    [JsonName("Selections")]
    public TournamentRewardSelectionID[]? Selections { get; set; }
}
