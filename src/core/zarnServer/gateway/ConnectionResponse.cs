using vrk.core.errors;
using vrk.core.zarnServer.messages;

namespace vrk.core.zarnServer.gateway;

/// <summary>What came of an attempt to connect: a session, a place in the queue or an error.</summary>
public readonly record struct ConnectionResponse
{
    public ZarnSession? Session { get; init; }

    public GatewayThrottled? GatewayThrottled { get; init; }

    /// <summary>One of the codes of the gateway or of the connection.</summary>
    public ErrorInfo Error { get; init; }
}
