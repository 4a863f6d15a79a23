namespace vantrel.server.conversations.gateway;

/// <summary>Asks the gateway for the address of a game server.</summary>
internal sealed record RequestConnectionServiceWithVersion(string ClientVersion);

/// <summary>Asks again after a wait.</summary>
/// <param name="SessionID">The place in the queue that <see cref="GatewayThrottled"/> gave.</param>
internal sealed record RequestConnectionServiceWithLQToken(string ClientVersion, Guid SessionID);

/// <param name="ConnectionEndPoint">The host, a colon and the port.</param>
internal sealed record ConnectionService(string ConnectionEndPoint);

/// <summary>There are too many clients: this one shall ask again.</summary>
/// <param name="WaitTime">In seconds.</param>
internal sealed record GatewayThrottled(Guid SessionID, int PositionInQueue, long WaitTime);
