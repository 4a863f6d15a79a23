using System.Buffers.Binary;

namespace vrk.core.zarnServer.socket;

/// <summary>
/// Cuts what arrives on a connection into frames: three big-endian words (the length of what follows, the request's number,
/// the flags) and the body.
/// </summary>
public sealed class RawReader(Stream stream)
{
    public const int HEADER_SIZE = 12;

    /// <summary>In bytes. The server's largest message, all definitions, has some tens of millions.</summary>
    public const int LARGEST_BODY = 128 << 20;

    /// <summary>What the length counts besides the body.</summary>
    internal const int countedHeader = 8;

    private readonly byte[] buffer = new byte[1 << 15];
    private int start;
    private int end;

    /// <summary>How long the other side may be silent, for streams that can't be cancelled.</summary>
    /// <param name="readTimeout">In milliseconds; below 1 for as long as it likes.</param>
    public void SetTimeout(int readTimeout) => stream.ReadTimeout = readTimeout < 1 ? Timeout.Infinite : readTimeout;

    /// <returns>Null once the other side has ended the connection. It may have done so in the middle of a frame.</returns>
    /// <exception cref="InvalidDataException">This is no frame. Nothing after it makes sense.</exception>
    public async ValueTask<RawMessage?> Read(CancellationToken cancel)
    {
        while (end - start < HEADER_SIZE)
        {
            if (!await fill(cancel))
            {
                return null;
            }
        }

        var header = buffer.AsSpan(start, HEADER_SIZE);
        var length = BinaryPrimitives.ReadInt32BigEndian(header) - (long)countedHeader;
        var requestID = BinaryPrimitives.ReadUInt32BigEndian(header[4..]);
        var flags = (RawFlags)BinaryPrimitives.ReadUInt32BigEndian(header[8..]);
        start += HEADER_SIZE;

        if (length < 0)
        {
            throw new InvalidDataException("Packets larger than MAXINT not implemented.");
        }

        if (length > LARGEST_BODY)
        {
            throw new InvalidDataException($"A frame of {length} bytes is too large.");
        }

        return await readBody((int)length, cancel) is { } body ? new RawMessage(requestID, flags, body) : null;
    }

    private async ValueTask<byte[]?> readBody(int length, CancellationToken cancel)
    {
        // The length is only a claim: memory grows with what arrives.
        var body = new byte[Math.Min(length, buffer.Length)];
        var known = Math.Min(length, end - start);
        Buffer.BlockCopy(buffer, start, body, 0, known);
        start += known;

        while (known < length)
        {
            if (known == body.Length)
            {
                Array.Resize(ref body, (int)Math.Min(length, known * 2L));
            }

            var count = await stream.ReadAsync(body.AsMemory(known), cancel);

            if (count == 0)
            {
                return null;
            }

            known += count;
        }

        return body;
    }

    private async ValueTask<bool> fill(CancellationToken cancel)
    {
        if (start > 0)
        {
            buffer.AsSpan(start, end - start).CopyTo(buffer);
            (start, end) = (0, end - start);
        }

        var count = await stream.ReadAsync(buffer.AsMemory(end), cancel);
        end += count;
        return count > 0;
    }
}
