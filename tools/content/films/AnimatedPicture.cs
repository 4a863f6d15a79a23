using System.Buffers.Binary;
using System.Text;
using vrk.engine.host;

namespace vantrel.tools.films;

/// <summary>Joins WebP stills to an animated one. Each frame covers the one before it, so that every one can be shown alone.</summary>
internal static class AnimatedPicture
{
    private const int headerLength = 12;
    private const int chunkHeaderLength = 8;
    private const byte isAnimated = 2;
    private const byte replacesLast = 2;

    public static byte[] Join(IReadOnlyList<byte[]> stills, PixelSize size, int millisecondsEach)
    {
        using var chunks = new MemoryStream();
        write(chunks, "VP8X", [isAnimated, 0, 0, 0, .. three(size.Width - 1), .. three(size.Height - 1)]);

        // Nothing behind it, and played once.
        write(chunks, "ANIM", [0, 0, 0, 0, 1, 0]);

        foreach (var still in stills)
        {
            write(
                chunks,
                "ANMF",
                [.. three(0), .. three(0), .. three(size.Width - 1), .. three(size.Height - 1), .. three(millisecondsEach), replacesLast, .. pixelsOf(still)]);
        }

        using var file = new MemoryStream();
        write(file, "RIFF", [.. "WEBP"u8, .. chunks.ToArray()]);
        return file.ToArray();
    }

    /// <summary>The chunk with the picture itself; what else a still says about it is said for all.</summary>
    private static ReadOnlySpan<byte> pixelsOf(byte[] still)
    {
        for (var place = headerLength; place < still.Length;)
        {
            var length = chunkHeaderLength + BinaryPrimitives.ReadInt32LittleEndian(still.AsSpan(place + 4));
            length += length % 2;

            if (still.AsSpan(place, 4).SequenceEqual("VP8 "u8))
            {
                return still.AsSpan(place, length);
            }

            place += length;
        }

        throw new InvalidDataException("The still has no picture without transparency.");
    }

    private static byte[] three(int number) => [(byte)number, (byte)(number >> 8), (byte)(number >> 16)];

    private static void write(Stream stream, string name, ReadOnlySpan<byte> content)
    {
        Span<byte> length = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(length, content.Length);
        stream.Write(Encoding.ASCII.GetBytes(name));
        stream.Write(length);
        stream.Write(content);

        if (content.Length % 2 == 1)
        {
            stream.WriteByte(0);
        }
    }
}
