namespace vrk.core.leaderboards;

/// <summary>Asks for the places around the player's own.</summary>
[VrkJsonMessage]
public sealed class GetUserRankingView
{
    [JsonName("boardNames")]
    public List<string> BoardNames { get; set; } = [];

    [JsonName("above")]
    public int Above { get; set; }

    [JsonName("below")]
    public int Below { get; set; }
}
