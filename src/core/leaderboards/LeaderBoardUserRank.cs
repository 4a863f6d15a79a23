namespace vrk.core.leaderboards;

/// <summary>The player's own place on each board.</summary>
public sealed class LeaderBoardUserRank : NetworkMessageEvent
{
    [JsonName("entries")]
    public Dictionary<string, LeaderBoardEntry>? Entries { get; set; }
}
