namespace vrk.core.zarnServer.messages;

/// <summary>Asks the gateway for a game server.</summary>
[VrkJsonMessage]
public sealed class RequestConnectionServiceWithVersion(string clientVersion)
{
    [JsonName("clientVersion")]
    public string ClientVersion => clientVersion;
}
