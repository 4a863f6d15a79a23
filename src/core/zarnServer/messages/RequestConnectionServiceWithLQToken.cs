namespace vrk.core.zarnServer.messages;

/// <summary>Asks the gateway for a game server after a wait, see <see cref="vrk.core.zarnServer.messages.GatewayThrottled"/>.</summary>
[VrkJsonMessage]
public sealed class RequestConnectionServiceWithLQToken(string clientVersion, SessionID sessionID)
{
    [JsonName("clientVersion")]
    public string ClientVersion => clientVersion;

    [JsonName("sessionID")]
    public SessionID SessionID => sessionID;
}
