namespace vrk.engine.sound.synth;

/// <summary>How loud frames are to the ear, which hears highs better than lows and takes short sounds for softer ones.</summary>
public static class Loudness
{
    /// <summary>The loudest fifth of a second, in decibels below a full square wave.</summary>
    public static float Measure(ReadOnlySpan<Vector2> frames)
    {
        const int part = ISoundSource.FrameRate / 20;

        var ear = new Ear();
        Span<float> parts = stackalloc float[4];
        var loudest = 0f;

        for (var start = 0; start < frames.Length; start += part)
        {
            var energy = 0f;

            foreach (var frame in frames.Slice(start, Math.Min(part, frames.Length - start)))
            {
                energy += ear.Hear(frame).LengthSquared();
            }

            parts[start / part % 4] = energy;
            loudest = Math.Max(loudest, parts[0] + parts[1] + parts[2] + parts[3]);
        }

        return -0.691f + (10 * MathF.Log10((loudest / (4 * part)) + 1e-12f));
    }

    /// <summary>The weighting of ITU-R BS.1770 at 48 kHz: a shelf for the head, then a cut of the lows.</summary>
    private struct Ear
    {
        private Vector2 shelf1;
        private Vector2 shelf2;
        private Vector2 cut1;
        private Vector2 cut2;

        public Vector2 Hear(Vector2 frame)
        {
            var shelf = (1.53512486f * frame) + shelf1;
            shelf1 = (-2.69169619f * frame) + (1.69065929f * shelf) + shelf2;
            shelf2 = (1.19839281f * frame) - (0.73248077f * shelf);
            var cut = shelf + cut1;
            cut1 = (-2 * shelf) + (1.99004745f * cut) + cut2;
            cut2 = shelf - (0.99007225f * cut);
            return cut;
        }
    }
}
