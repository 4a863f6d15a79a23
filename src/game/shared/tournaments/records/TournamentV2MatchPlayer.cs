/*
 * Adds region and score to the identity that a match's player inherits from
 * TournamentV2Participant.
 */
namespace vantrel.tournaments.records;

/// <summary>Somebody in a match.</summary>
public sealed class TournamentV2MatchPlayer : TournamentV2Participant
{
    [JsonName("Region")]
    public string Region { get; set; } = "";

    [JsonName("Score")]
    public double Score { get; set; }
}
