/*
 * Brings definitions, entries, unclaimed rewards and pending choices together in one message.
 */
using vantrel.tournaments.records;

namespace vantrel.tournaments.messages;

/// <summary>All that the player has to know of tournaments.</summary>
public sealed class TournamentV2Status : NetworkMessageEvent
{
    /// <summary>
    /// Like the other arrays here, it starts empty, so a key that is left out of the JSON gives a
    /// loop with no passes instead of a null.
    /// </summary>
    [JsonName("Definitions")]
    public TournamentV2Definition[] Definitions { get; set; } = [];

    [JsonName("Entries")]
    public TournamentV2Player[] Entries { get; set; } = [];

    [JsonName("UnclaimedRoundRewards")]
    public RoundRewardClaim[] UnclaimedRoundRewards { get; set; } = [];

    [JsonName("UnclaimedLeaderboardRewards")]
    public LeaderboardRewardClaim[] UnclaimedLeaderboardRewards { get; set; } = [];

    [JsonName("LeagueIntervalClaims")]
    public LeagueIntervalClaim[] LeagueIntervalClaims { get; set; } = [];

    [JsonName("PendingSealedSelections")]
    public TournamentV2SelectionPending[] PendingSealedSelections { get; set; } = [];
}
