namespace vrk.core.zarnServer.messages;

/// <summary>There are too many players. This client is to ask again after a while.</summary>
public sealed class GatewayThrottled : NetworkMessageEvent
{
    /// <summary>The place in the queue, to be shown when asking again.</summary>
    [JsonName("sessionID")]
    public SessionID? SessionID { get; set; }

    [JsonName("positionInQueue")]
    public int PositionInQueue { get; set; }

    /// <summary>In seconds.</summary>
    [JsonName("waitTime")]
    public long WaitTime { get; set; }
}
