namespace vrk.core.leaderboards;

/// <summary>The places around the player's own on each board.</summary>
public sealed class LeaderBoardUserRankings : NetworkMessageEvent
{
    [JsonName("entries")]
    public Dictionary<string, LeaderBoardEntry[]>? Entries { get; set; }
}
