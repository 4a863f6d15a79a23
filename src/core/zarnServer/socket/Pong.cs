namespace vrk.core.zarnServer.socket;

/// <summary>The server's answer to a ping, which the socket keeps to itself.</summary>
public sealed class Pong : NetworkMessageEvent
{
    [JsonName("timestamp")]
    public double Timestamp { get; set; }
}
