using System.Runtime.Intrinsics;

namespace vrk.engine.sound.synth;

/// <summary>
/// The sound of a large dark room: eight delays that feed each other, losing their highs on the way. Their lengths have no
/// common factor, so no tone stands out.
/// </summary>
internal sealed class Room
{
    /// <summary>How many frames the delays hold. A power of two.</summary>
    private const int size = 4096;

    private const float damping = 0.3f;

    private static readonly int[] lengths = [1327, 1637, 1847, 2053, 2311, 2593, 2879, 3191];

    /// <summary>One lane for each delay, so that a moment is written at once.</summary>
    private readonly float[] lines = new float[size * lengths.Length];
    private readonly Blur[] blurs = [new(229), new(373), new(557)];
    private readonly Vector256<float> keep;
    private readonly float volume;
    private Vector256<float> lastDull;
    private float rumble;
    private int time;

    /// <param name="volume">How loud it is against the sound itself.</param>
    /// <param name="duration">How long it takes to fade away, in seconds.</param>
    public Room(float volume, float duration)
    {
        this.volume = volume * 0.5f;

        for (var i = 0; i < lengths.Length; i++)
        {
            keep = keep.WithElement(i, MathF.Pow(0.001f, lengths[i] / (duration * ISoundSource.FrameRate)));
        }
    }

    public void Process(Span<Vector2> frames)
    {
        var dull = lastDull;
        var toLeft = volume * Vector256.Create(1f, 0, -1, 0, 1, 0, -1, 0);
        var toRight = volume * Vector256.Create(0f, 1, 0, -1, 0, 1, 0, -1);

        foreach (ref var frame in frames)
        {
            // Deep tones would only make the room muddy. The tiny addition keeps what fades away from becoming too small
            // to be quick to compute with.
            var input = (frame.X + frame.Y) * 0.5f;
            rumble += 0.02f * (input - rumble);
            input += 1e-15f - rumble;

            // Spreads each moment over many, so that a knock does not come back as a rattle.
            foreach (var blur in blurs)
            {
                input = blur.Next(input);
            }

            dull += (1 - damping) * (late() - dull);
            var echoes = dull * keep;
            (Vector256.Create(input - (0.25f * Vector256.Sum(echoes))) + echoes).CopyTo(lines, (time & (size - 1)) * lengths.Length);
            frame += Lanes.Sum(echoes * toLeft, echoes * toRight);
            time++;
        }

        lastDull = dull;
    }

    private Vector256<float> late() =>
        Vector256.Create(late(0), late(1), late(2), late(3), late(4), late(5), late(6), late(7));

    private float late(int line) => lines[(((time - lengths[line]) & (size - 1)) * lengths.Length) + line];

    private sealed class Blur(int length)
    {
        private const float strength = 0.6f;

        private readonly float[] line = new float[length];
        private int at;

        public float Next(float value)
        {
            var late = line[at];
            var fed = value + (strength * late);
            line[at] = fed;
            at = at + 1 == line.Length ? 0 : at + 1;
            return late - (strength * fed);
        }
    }
}
