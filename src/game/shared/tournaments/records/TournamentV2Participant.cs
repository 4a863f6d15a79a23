/*
 * Shares account, names and metadata among match players, runs and lines of the standings.
 */
using vrk.core.account;

namespace vantrel.tournaments.records;

/// <summary>Who somebody in a tournament is.</summary>
public abstract class TournamentV2Participant
{
    [JsonName("AccountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("DisplayName")]
    public string DisplayName { get; set; } = "";

    [JsonName("DisplayName2")]
    public string DisplayName2 { get; set; } = "";

    /// <summary>
    /// Values are untyped; MetadataExtensions.Get reads them and copes with a null dictionary or a
    /// missing key.
    /// </summary>
    [JsonName("Metadata")]
    public Dictionary<string, object?>? Metadata { get; set; } = [];
}
