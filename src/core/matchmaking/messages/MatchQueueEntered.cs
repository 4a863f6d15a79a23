namespace vrk.core.matchmaking.messages;

/// <summary>The player waits for an opponent now.</summary>
public sealed class MatchQueueEntered : NetworkMessageEvent
{
    /// <summary>In seconds.</summary>
    [JsonName("estimatedWaitTime")]
    public int EstimatedWaitTime { get; set; }
}
