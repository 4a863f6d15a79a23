namespace vrk.core.leaderboards;

/// <summary>Asks for the player's own place.</summary>
[VrkJsonMessage]
public sealed class GetUsersRank
{
    [JsonName("boardNames")]
    public List<string> BoardNames { get; set; } = [];
}
