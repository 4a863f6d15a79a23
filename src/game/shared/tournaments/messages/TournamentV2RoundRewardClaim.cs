using vantrel.tournaments.records;

namespace vantrel.tournaments.messages;

/// <summary>Prizes of a run wait for the player.</summary>
public sealed class TournamentV2RoundRewardClaim : NetworkMessageEvent
{
    [JsonName("Claim")]
    public RoundRewardClaim? Claim { get; set; }
}
