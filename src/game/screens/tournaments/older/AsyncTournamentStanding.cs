/*
 * Holds one row of the standings: who it is, their points, and their rank both as a number and as
 * optional text.
 */
using vrk.core.account;

namespace vantrel.tournaments.older;

/// <summary>A line of the standings.</summary>
public sealed class AsyncTournamentStanding
{
    [JsonName("AccountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("DisplayName")]
    public string DisplayName { get; set; } = "";

    [JsonName("Points")]
    public double Points { get; set; }

    [JsonName("Rank")]
    public int Rank { get; set; }

    [JsonName("DisplayRank")]
    public string? DisplayRank { get; set; }
}
