using System.Buffers.Binary;
using System.Text;

namespace vantrel.server.wire;

/// <summary>
/// The unit of all traffic of the game: three big-endian words (the length of all that follows, a number, the flags) and
/// the body.
/// </summary>
internal readonly record struct Frame(uint Number, FrameFlags Flags, ReadOnlyMemory<byte> Body)
{
    /// <summary>
    /// The client's largest message holds just under a million bytes of text, which may be longer on the wire because of
    /// its escapes.
    /// </summary>
    private const int largestBody = 8 << 20;

    private const int headerSize = 12;

    /// <summary>Tells a client why its session ends; it closes the connection then.</summary>
    public static Frame Error(string reason) => new(0, FrameFlags.ConnectionError, Encoding.UTF8.GetBytes(reason));

    /// <summary>None once the client has ended the connection between two frames.</summary>
    public static async ValueTask<Frame?> Read(Stream stream, CancellationToken stop)
    {
        var header = new byte[headerSize];
        var read = await stream.ReadAtLeastAsync(header, headerSize, throwOnEndOfStream: false, stop);

        if (read < headerSize)
        {
            return read == 0 ? null : throw new EndOfStreamException();
        }

        var length = BinaryPrimitives.ReadInt32BigEndian(header) - 8L;

        if (length is < 0 or > largestBody)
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
}
