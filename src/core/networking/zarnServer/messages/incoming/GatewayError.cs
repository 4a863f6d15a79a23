namespace vrk.core.networking.zarnServer.messages.incoming;

/// <summary>There is no session for this client, see <see cref="GatewayErrorCodes"/>.</summary>
public sealed class GatewayError : RefusalMessage;
