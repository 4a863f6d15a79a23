using vantrel.tournaments.records;

namespace vantrel.tournaments.messages;

/// <summary>A round of a league has begun, and brings products.</summary>
public sealed class TournamentV2RoundStartedWithLeagueClaim : TournamentV2PlayerMessage
{
    [JsonName("Round")]
    public TournamentV2RoundData? Round { get; set; }

    [JsonName("Claims")]
    public LeagueIntervalClaim[] Claims { get; set; } = [];
}
