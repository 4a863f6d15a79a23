namespace vrk.core.match.messages;

/// <summary>The base of the messages about one game.</summary>
public abstract class GameMessage : NetworkMessageEvent, IGameMessage
{
    [JsonName("gameID")]
    public GameID? GameID { get; set; }
}
