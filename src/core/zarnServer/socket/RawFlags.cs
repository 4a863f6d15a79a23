namespace vrk.core.zarnServer.socket;

/// <summary>What a frame is besides its body. Other bits have no meaning.</summary>
[Flags]
public enum RawFlags : uint
{
    DEFAULT = 0,

    /// <summary>The body is compressed. Only the server does that.</summary>
    Compressed = 1,

    /// <summary>The body is Protocol Buffers instead of JSON. Only the server does that.</summary>
    Protobuf = 2,

    PingPong = 4,

    /// <summary>The server drops the connection for good. The body says why, but not to the player.</summary>
    ConnectionError = 16,

    /// <summary>The other side's frame of the same number has arrived. There is no body.</summary>
    AcknowledgeRequest = 32,

    /// <summary>The client goes on with its session on a new line.</summary>
    ReconnectSession = 64,

    GrantedSession = 128,
}
