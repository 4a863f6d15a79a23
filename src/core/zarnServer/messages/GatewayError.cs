using vrk.core.zarnServer.gateway;

namespace vrk.core.zarnServer.messages;

/// <summary>There is no session for this client, see <see cref="GatewayErrorCodes"/>.</summary>
public sealed class GatewayError : RefusalMessage;
