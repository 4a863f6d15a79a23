namespace vrk.core.matchmaking.messages;

/// <summary>The player can't wait for an opponent.</summary>
public sealed class MatchQueueJoinFailed : NetworkMessageEvent
{
    [JsonName("failureType")]
    public LocalizableText? Reason { get; set; }
}
