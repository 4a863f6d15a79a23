namespace vrk.core.match.messages;

/// <summary>The games that the player is in.</summary>
public sealed class CurrentGames : NetworkMessageEvent
{
    [JsonName("gameIDs")]
    public Guid[] GameIDs { get; set; } = [];
}
