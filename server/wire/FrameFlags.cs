namespace vantrel.server.wire;

/// <summary>What a frame is besides its body. The other bits have no meaning.</summary>
[Flags]
internal enum FrameFlags : uint
{
    None = 0,

    /// <summary>The body is a zlib stream. Only the server compresses.</summary>
    Compressed = 1,

    /// <summary>The body is a Protocol Buffers message. Only the server sends those.</summary>
    Protobuf = 2,

    /// <summary>A ping of the client or the server's answer to it.</summary>
    PingPong = 4,

    /// <summary>The body says why the server ends the session.</summary>
    ConnectionError = 16,

    /// <summary>The other side has the frame with this number. There is no body.</summary>
    Acknowledgement = 32,

    /// <summary>The client wants to go on with its session on a new connection.</summary>
    ReconnectSession = 64,

    /// <summary>The server grants a session, a new one or one that goes on.</summary>
    GrantedSession = 128,
}
