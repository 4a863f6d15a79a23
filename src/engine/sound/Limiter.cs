namespace vrk.engine.sound;

/// <summary>
/// Turns the whole mix down before a moment that would be too loud, and slowly up again. For that it looks one block
/// ahead, so everything comes out one block later.
/// </summary>
internal sealed class Limiter
{
    private const float ceiling = 0.9f;

    /// <summary>From half to full volume takes a quarter of a second.</summary>
    private const float recovery = 0.5f * Mixer.BlockFrames / (0.25f * ISoundSource.FrameRate);

    private Vector2[] held = new Vector2[Mixer.BlockFrames];
    private Vector2[] spare = new Vector2[Mixer.BlockFrames];
    private float heldPeak;
    private float gain = 1;

    /// <summary>Takes the next block and puts the one before it in its place.</summary>
    public void Process(Span<Vector2> block)
    {
        var highest = Vector2.Zero;

        foreach (var frame in block)
        {
            highest = Vector2.Max(highest, Vector2.Abs(frame));
        }

        var peak = Math.Max(highest.X, highest.Y);
        block.CopyTo(spare);

        // The volume at the border between two blocks suits both, so nothing on the way there can be too loud.
        var to = Math.Min(Math.Min(gain + recovery, 1), ceiling / Math.Max(Math.Max(peak, heldPeak), ceiling));

        if (heldPeak == 0)
        {
            block.Clear();
        }
        else
        {
            var change = (to - gain) / Mixer.BlockFrames;

            for (var i = 0; i < block.Length; i++)
            {
                block[i] = held[i] * (gain + (change * i));
            }
        }

        gain = to;
        heldPeak = peak;
        (held, spare) = (spare, held);
    }
}
