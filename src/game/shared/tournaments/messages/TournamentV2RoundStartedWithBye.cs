using vantrel.tournaments.records;

namespace vantrel.tournaments.messages;

/// <summary>A round has begun, and the player has nobody to play yet.</summary>
public sealed class TournamentV2RoundStartedWithBye : TournamentV2PlayerMessage
{
    [JsonName("Round")]
    public TournamentV2RoundData? Round { get; set; }
}
