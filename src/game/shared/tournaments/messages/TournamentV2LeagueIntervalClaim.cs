using vantrel.tournaments.records;

namespace vantrel.tournaments.messages;

/// <summary>Products of a league wait for the player.</summary>
public sealed class TournamentV2LeagueIntervalClaim : NetworkMessageEvent
{
    [JsonName("Claim")]
    public LeagueIntervalClaim? Claim { get; set; }
}
