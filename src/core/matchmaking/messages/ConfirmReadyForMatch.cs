using vrk.core.match;

namespace vrk.core.matchmaking.messages;

/// <summary>There is an opponent. The server wants to know whether the player is still there.</summary>
public sealed class ConfirmReadyForMatch : NetworkMessageEvent
{
    [JsonName("queueName")]
    public string? QueueName { get; set; }

    [JsonName("gameID")]
    public GameID? GameID { get; set; }

    [JsonName("path")]
    public string? Path { get; set; }
}
