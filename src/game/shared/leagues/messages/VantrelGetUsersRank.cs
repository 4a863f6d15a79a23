namespace vantrel.leagues.messages;

/// <summary>Asks for the player's own place on each board.</summary>
[VrkJsonMessage]
public sealed class VantrelGetUsersRank
{
    [JsonName("boardNames")]
    public List<string> BoardNames { get; set; } = [];
}
