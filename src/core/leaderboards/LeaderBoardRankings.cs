namespace vrk.core.leaderboards;

/// <summary>The first places of each board.</summary>
public sealed class LeaderBoardRankings : NetworkMessageEvent
{
    [JsonName("entries")]
    public Dictionary<string, LeaderBoardEntry[]>? Entries { get; set; }
}
