using vrk.core.account;

namespace vantrel.tournaments.records;

/// <summary>A line of the standings.</summary>
public sealed class TournamentV2Standing
{
    [JsonName("AccountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("DisplayName")]
    public string DisplayName { get; set; } = "";

    [JsonName("DisplayName2")]
    public string DisplayName2 { get; set; } = "";

    [JsonName("DisplayRank")]
    public string? DisplayRank { get; set; }

    [JsonName("Metadata")]
    public Dictionary<string, object?>? Metadata { get; set; } = [];
}
