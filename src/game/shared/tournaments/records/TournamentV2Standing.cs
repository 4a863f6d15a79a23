namespace vantrel.tournaments.records;

/// <summary>A line of the standings.</summary>
public sealed class TournamentV2Standing : TournamentV2Participant
{
    [JsonName("DisplayRank")]
    public string? DisplayRank { get; set; }
}
