namespace vrk.core.zarnServer.messages;

/// <summary>From which latencies on, in milliseconds, the player is warned.</summary>
public sealed class NetworkStatusIndicatorConfiguration : NetworkMessageEvent
{
    [JsonName("pingWarningThreshold")]
    public int PingWarningThreshold { get; set; }

    [JsonName("pingErrorThreshold")]
    public int PingErrorThreshold { get; set; }
}
