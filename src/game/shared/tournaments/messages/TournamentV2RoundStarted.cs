using vantrel.tournaments.records;

namespace vantrel.tournaments.messages;

/// <summary>A round has begun for the player.</summary>
public sealed class TournamentV2RoundStarted : TournamentV2PlayerMessage
{
    [JsonName("Round")]
    public TournamentV2RoundData? Round { get; set; }
}
