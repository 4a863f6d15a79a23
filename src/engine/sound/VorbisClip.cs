using System.Buffers.Binary;

namespace vrk.engine.sound;

/// <summary>A recording in the format Ogg Vorbis. The file stays in memory as it is; only what is played is decoded.</summary>
public sealed class VorbisClip : SoundClip
{
    /// <summary>In frames. More is a damaged number.</summary>
    private const long longest = 1L << 40;

    private readonly byte[] file;

    /// <exception cref="InvalidDataException">The file is something else.</exception>
    public VorbisClip(byte[] file)
    {
        this.file = file;
        Frames = readLength(file);
    }

    public override long Frames { get; }

    public override SoundStream Open() => new VorbisStream(file, Frames);

    /// <summary>The rate stands in the first packet, the number of frames in the head of the last page.</summary>
    private static long readLength(ReadOnlySpan<byte> file)
    {
        const int pageHead = 27;

        var lastPage = file.LastIndexOf("OggS"u8);

        if (lastPage >= 0 && file.Length >= lastPage + pageHead)
        {
            var packet = file[Math.Min(pageHead + file[pageHead - 1], file.Length)..];
            var length = BinaryPrimitives.ReadInt64LittleEndian(file[(lastPage + 6)..]);

            if (packet.Length >= 16
                && packet.StartsWith("\u0001vorbis"u8)
                && BinaryPrimitives.ReadUInt32LittleEndian(packet[12..]) is > 0 and var rate)
            {
                return Math.Clamp(length, 0, longest) * ISoundSource.FrameRate / rate;
            }
        }

        throw new InvalidDataException("It is no Ogg Vorbis file.");
    }
}
