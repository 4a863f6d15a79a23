/*
 * Holds one row of a leaderboard; the messages with rankings carry such rows in dictionaries,
 * singly or in arrays.
 */
using vrk.core.account;

namespace vrk.core.leaderboards;

/// <summary>A player's place on a leaderboard.</summary>
public sealed class LeaderBoardEntry
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("username")]
    public string? Username { get; set; }

    /// <summary>
    /// Stays 0 if nothing sets it, so a missing rank looks like 0, while the nullable members stay
    /// null.
    /// </summary>
    [JsonName("rank")]
    public int Rank { get; set; }

    [JsonName("displayRank")]
    public string? DisplayRank { get; set; }

    [JsonName("score")]
    public double Score { get; set; }

    [JsonName("region")]
    public string? Region { get; set; }

    /// <summary>How many places the player has moved.</summary>
    [JsonName("movement")]
    public int movement { get; set; }

    [JsonName("attributes")]
    public Dictionary<string, string>? Attributes { get; set; }
}
