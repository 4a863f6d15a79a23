using vrk.core.networking.zarnServer.messages.incoming;

namespace vrk.core.zarnServer.connectors;

/// <summary>What came of an attempt to connect: a session, a place in the queue or an error.</summary>
public readonly record struct ConnectionResponse
{
    public ZarnSession? Session { get; init; }

    public GatewayThrottled? GatewayThrottled { get; init; }

    /// <summary>One of the codes of the gateway or of the connection.</summary>
    public ErrorInfo Error { get; init; }
}
