using vrk.core.account;

namespace vantrel.tournaments.records;

/// <summary>Somebody in a match.</summary>
public sealed class TournamentV2MatchPlayer
{
    [JsonName("AccountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("DisplayName")]
    public string DisplayName { get; set; } = "";

    [JsonName("DisplayName2")]
    public string DisplayName2 { get; set; } = "";

    [JsonName("Region")]
    public string Region { get; set; } = "";

    [JsonName("Score")]
    public double Score { get; set; }

    [JsonName("Metadata")]
    public Dictionary<string, object?>? Metadata { get; set; } = [];
}
