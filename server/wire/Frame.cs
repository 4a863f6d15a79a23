using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace vantrel.server.wire;

/// <summary>
/// The unit of all traffic of the game: three big-endian words (the length of all that follows, a number, the flags) and
/// the body.
/// </summary>
internal sealed record Frame(uint Number, FrameFlags Flags, ReadOnlyMemory<byte> Body)
{
    private const int headerSize = 12;

    /// <summary>
    /// The client's largest message holds just under a million bytes of text, which may be longer on the wire because of
    /// its escapes.
    /// </summary>
    private const int largestBody = 8 << 20;

    /// <summary>Before the sign-in. Otherwise anybody could fill the memory with frames that never end.</summary>
    private const int largestOfStrangers = 64 << 10;

    /// <summary>Longer messages leave compressed.</summary>
    private const int longMessage = 1024;

    /// <summary>Numbered 0 for now.</summary>
    public static Frame Of(object message, FrameFlags flags = FrameFlags.None)
    {
        var binary = message as BinaryMessage;
        var body = binary?.ToBytes() ?? Json.Write(Envelope.Of(message));
        flags |= binary is null ? FrameFlags.None : FrameFlags.Protobuf;
        return body.Length > longMessage ? new Frame(0, flags | FrameFlags.Compressed, pack(body)) : new Frame(0, flags, body);
    }

    /// <summary>Tells a client why its session ends; it closes the connection then.</summary>
    public static Frame Error(string reason) => new(0, FrameFlags.ConnectionError, Encoding.UTF8.GetBytes(reason));

    /// <summary>None once the client has ended the connection between two frames.</summary>
    public static async ValueTask<Frame?> Read(Stream stream, bool isTrusted, CancellationToken stop)
    {
        var header = new byte[headerSize];
        var read = await stream.ReadAtLeastAsync(header, headerSize, throwOnEndOfStream: false, stop);

        if (read < headerSize)
        {
            return read == 0 ? null : throw new EndOfStreamException();
        }

        var length = BinaryPrimitives.ReadInt32BigEndian(header) - 8L;

        if (length < 0 || length > (isTrusted ? largestBody : largestOfStrangers))
        {
            throw new NonsenseException($"A frame cannot have a body of {length} bytes.");
        }

        var body = new byte[length];
        await stream.ReadExactlyAsync(body, stop);
        return new Frame(BinaryPrimitives.ReadUInt32BigEndian(header.AsSpan(4)), (FrameFlags)BinaryPrimitives.ReadUInt32BigEndian(header.AsSpan(8)), body);
    }

    public byte[] ToBytes()
    {
        var bytes = new byte[headerSize + Body.Length];
        BinaryPrimitives.WriteInt32BigEndian(bytes, Body.Length + 8);
        BinaryPrimitives.WriteUInt32BigEndian(bytes.AsSpan(4), Number);
        BinaryPrimitives.WriteUInt32BigEndian(bytes.AsSpan(8), (uint)Flags);
        Body.Span.CopyTo(bytes.AsSpan(headerSize));
        return bytes;
    }

    private static byte[] pack(byte[] body)
    {
        var packed = new MemoryStream();

        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            packer.Write(body);
        }

        return packed.ToArray();
    }
}
