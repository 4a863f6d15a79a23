/*
 * Delays sound in a ring as long as the echo time: each slot gives up its old frame, then takes
 * the new input plus feedback.
 */
namespace vrk.engine.sound.synth;

/// <summary>Repeats that jump from side to side, each softer and duller than the last.</summary>
internal sealed class Echo(float volume, float time, float keep)
{
    /// <summary>
    /// At least one frame, as the position is taken modulo the length.
    /// </summary>
    private readonly Vector2[] line = new Vector2[Math.Max((int)(time * ISoundSource.FrameRate), 1)];
    private Vector2 lastDull;
    private int at;

    public void Process(Span<Vector2> frames)
    {
        var dull = lastDull;

        while (frames.Length > 0)
        {
            var part = line.AsSpan(at, Math.Min(frames.Length, line.Length - at));

            for (var i = 0; i < part.Length; i++)
            {
                var late = part[i];
                dull += 0.35f * (late - dull);
                // Input enters on the left only, and swapped feedback sends the second repeat
                // right, the third left.
                part[i] = (keep * new Vector2(dull.Y, dull.X)) + new Vector2((frames[i].X + frames[i].Y) * 0.5f, 0);
                frames[i] += volume * late;
            }

            at = (at + part.Length) % line.Length;
            frames = frames[part.Length..];
        }

        lastDull = dull;
    }
}
