namespace vrk.core.zarnServer.messages;

/// <summary>The game server that the gateway has chosen for this client.</summary>
public sealed class ConnectionService : NetworkMessageEvent
{
    /// <summary>The host, a colon and the port.</summary>
    [JsonName("connectionEndPoint")]
    public string ConnectionEndPoint { get; set; } = "";
}
