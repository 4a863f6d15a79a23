using vrk.core.data.JSON;

namespace vrk.core.networking.zarnServer.messages.outgoing;

/// <summary>Asks the gateway for a game server.</summary>
[VrkJsonMessage]
public sealed class RequestConnectionServiceWithVersion(string clientVersion)
{
    [JsonName("clientVersion")]
    public string ClientVersion => clientVersion;
}
