/*
 * Turns a message into JSON bytes and puts the header that RawReader expects before them. The
 * steps can also be called singly, so a body can be made before its request number is known.
 */
using System.Buffers.Binary;

namespace vrk.core.zarnServer.socket;

/// <summary>Makes frames, see <see cref="RawReader"/>.</summary>
public static class RawWriter
{
    public static byte[] GetMessageBytesWithHeader(object message, RawFlags flags = RawFlags.DEFAULT, uint requestID = 0)
    {
        var body = GetMessageBytes(message);
        var frame = new byte[RawReader.HEADER_SIZE + body.Length];
        PopulateHeader(frame, body.Length, requestID, flags);
        body.CopyTo(frame, RawReader.HEADER_SIZE);
        return frame;
    }

    public static byte[] GetMessageBytes(object message) => JSON.ToBytes(message);

    public static void PopulateHeader(Span<byte> frame, int bodyLength, uint requestID, RawFlags flags)
    {
        // Counts the number and the flags, but not itself: a 10-byte body gives 18, from which the
        // reader takes 8 again.
        BinaryPrimitives.WriteInt32BigEndian(frame, bodyLength + RawReader.countedHeader);
        BinaryPrimitives.WriteUInt32BigEndian(frame[4..], requestID);
        BinaryPrimitives.WriteUInt32BigEndian(frame[8..], (uint)flags);
    }
}
