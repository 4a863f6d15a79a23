/*
 * Carries the board names, an empty list until set, and a single count.
 */
namespace vrk.core.leaderboards;

/// <summary>Asks for the first places.</summary>
[VrkJsonMessage]
public sealed class GetLeaderBoardRankings
{
    [JsonName("boardNames")]
    public List<string> BoardNames { get; set; } = [];

    [JsonName("count")]
    public int Count { get; set; }
}
