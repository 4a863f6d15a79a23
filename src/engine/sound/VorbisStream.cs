/*
 * Decodes in chunks with NVorbis and interpolates to the mixer's rate. The constructor fills a
 * window of four neighbouring source frames; Read takes each output frame from between the middle
 * two and shifts the window on. The stream ends when the given number of frames is used up, which
 * decode cuts short once samples run out.
 */
using NVorbis;

namespace vrk.engine.sound;

/// <summary>Decodes an Ogg Vorbis file and brings it to the mixer's rate.</summary>
internal sealed class VorbisStream : SoundStream
{
    private readonly VorbisReader reader;
    private readonly double ratio;
    private readonly float[] decoded;
    private long left;
    private int count;
    private int at;

    private Vector2 before;
    private Vector2 from;
    private Vector2 to;
    private Vector2 after;
    private double way;

    public VorbisStream(byte[] file, long frames)
    {
        reader = new VorbisReader(new MemoryStream(file, writable: false), closeOnDispose: true);
        ratio = (double)reader.SampleRate / ISoundSource.FrameRate;
        decoded = new float[2048 * reader.Channels];
        // Set before the first decode, which already lowers it if the file holds no samples.
        left = frames;
        from = decode();
        to = decode();
        after = decode();
    }

    public override int Read(Span<Vector2> frames)
    {
        var done = 0;

        for (; done < frames.Length && left > 0; done++, left--)
        {
            frames[done] = Interpolation.Between(before, from, to, after, (float)way);

            // A source at twice the mixer's rate has ratio 2 and shifts two frames per output.
            for (way += ratio; way >= 1; way--)
            {
                (before, from, to, after) = (from, to, after, decode());
            }
        }

        return done;
    }

    public override void Dispose() => reader.Dispose();

    private Vector2 decode()
    {
        if (at == count)
        {
            at = 0;
            count = reader.ReadSamples(decoded, 0, decoded.Length);

            if (count == 0)
            {
                // Only what is still between the last frames. A damaged file may end before its time.
                left = Math.Min(left, 3);
                return default;
            }
        }

        // Mono goes to both sides; of more than two channels only the first two are heard.
        var frame = new Vector2(decoded[at], decoded[at + Math.Min(reader.Channels, 2) - 1]);
        at += reader.Channels;
        return frame;
    }
}
