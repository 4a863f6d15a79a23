using vantrel.tournaments.records;

namespace vantrel.tournaments.messages;

/// <summary>Prizes of the standings wait for the player.</summary>
public sealed class TournamentV2LeaderboardRewardClaim : NetworkMessageEvent
{
    [JsonName("Claim")]
    public LeaderboardRewardClaim? Claim { get; set; }
}
