namespace vrk.engine.sound;

/// <summary>One clip being played. Made on the main thread and then steered by orders; only the mixer changes it.</summary>
internal sealed class Voice(ClipReader reader, float delay, Vector2 levels, float fadeIn)
{
    /// <summary>The shortest fade, in seconds, that the ear does not take for a click.</summary>
    private const float shortest = 0.008f;

    /// <summary>What is left of a sudden step one frame later.</summary>
    private const float stepDecay = 0.98f;

    /// <summary>How much nearer to its new value a volume is after each block: it glides from one game frame to the next.</summary>
    private const float pace = 0.12f;

    private int delayFrames = (int)(delay * ISoundSource.FrameRate);
    private Vector2 levels = levels;
    private Vector2 wantedLevels = levels;
    private Fade fade = fadeIn > 0 ? new Fade(0).To(1, fadeIn) : new Fade(1);
    private bool stopping;
    private bool paused;

    /// <summary>The last frame that was heard, while there is one to go on from.</summary>
    private Vector2? last;

    /// <summary>Makes up for a sudden start or end: added to what follows while it dies down.</summary>
    private Vector2 step;

    private volatile bool ended;

    public ClipReader Reader => reader;

    public bool HasEnded => ended;

    public void Obey(in Order order)
    {
        switch (order.Kind)
        {
            case OrderKind.Levels:
                wantedLevels = new Vector2(order.First, order.Second);
                break;
            case OrderKind.Stop:
                fade = fade.To(0, Math.Max(order.First, shortest));
                stopping = true;
                break;
            case OrderKind.Pause or OrderKind.Resume:
                paused = order.Kind == OrderKind.Pause;
                break;
        }
    }

    /// <summary>Adds the voice's next frames to the block.</summary>
    public void Mix(Span<Vector2> block, Span<Vector2> scratch)
    {
        if (waits())
        {
            return;
        }

        var source = paused && levels == default ? default : reader.Next(scratch);

        if (source.Length > 0)
        {
            var from = levels * fade.Volume;
            advanceLevels();
            var to = levels * fade.Volume;
            step -= last is null ? source[0] * from : default;
            add(source, block, from, (to - from) / Mixer.BlockFrames);
            last = source[^1] * to;
        }

        addStep(block[..source.Length]);

        if (source.Length < block.Length)
        {
            // The clip is over, or its next part is not ready yet.
            step += last ?? default;
            last = null;
            addStep(block[source.Length..]);
        }

        ended = step == default && (reader.IsOver || (stopping && (fade.IsDone || source.Length == 0)));
    }

    /// <summary>Gets older by one block, unheard.</summary>
    public void Pass()
    {
        if (waits())
        {
            return;
        }

        advanceLevels();
        ended = (stopping && (paused || fade.IsDone)) || (!paused && !reader.Skip(Mixer.BlockFrames));
    }

    private static void add(ReadOnlySpan<Vector2> source, Span<Vector2> block, Vector2 volume, Vector2 change)
    {
        for (var i = 0; i < source.Length; i++)
        {
            block[i] += source[i] * volume;
            volume += change;
        }
    }

    private bool waits()
    {
        if (delayFrames <= 0)
        {
            return false;
        }

        delayFrames -= paused ? 0 : Mixer.BlockFrames;
        ended = stopping;
        return true;
    }

    private void advanceLevels()
    {
        fade.Advance(Mixer.BlockFrames);
        var wanted = paused ? default : wantedLevels;
        levels = Vector2.DistanceSquared(levels, wanted) < 1e-8f ? wanted : Vector2.Lerp(levels, wanted, pace);
    }

    private void addStep(Span<Vector2> block)
    {
        if (step == default)
        {
            return;
        }

        foreach (ref var frame in block)
        {
            frame += step;
            step *= stepDecay;
        }

        if (step.LengthSquared() < 1e-10f)
        {
            step = default;
        }
    }
}
