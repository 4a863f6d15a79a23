namespace vrk.engine.sound;

/// <summary>One run through a clip, made as it is needed. Used by one worker at a time.</summary>
public abstract class SoundStream : IDisposable
{
    /// <summary>
    /// Puts the next frames, left and right at <see cref="ISoundSource.FrameRate"/>, into the span and returns how many:
    /// fewer than asked for only at the end.
    /// </summary>
    public abstract int Read(Span<Vector2> frames);

    /// <summary>Reads, and leaves out what a damaged file or a wrong number made: it would spoil the whole mix.</summary>
    internal int ReadSafely(Span<Vector2> frames)
    {
        var count = Read(frames);

        foreach (ref var frame in frames[..count])
        {
            // No comparison holds for what is no number.
            frame = frame.LengthSquared() < 16 ? frame : default;
        }

        return count;
    }

    public virtual void Dispose()
    {
    }
}
