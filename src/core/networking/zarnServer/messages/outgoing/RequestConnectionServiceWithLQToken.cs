using vrk.core.data.JSON;
using vrk.core.session;

namespace vrk.core.networking.zarnServer.messages.outgoing;

/// <summary>Asks the gateway for a game server after a wait, see <see cref="incoming.GatewayThrottled"/>.</summary>
[VrkJsonMessage]
public sealed class RequestConnectionServiceWithLQToken(string clientVersion, SessionID sessionID)
{
    [JsonName("clientVersion")]
    public string ClientVersion => clientVersion;

    [JsonName("sessionID")]
    public SessionID SessionID => sessionID;
}
