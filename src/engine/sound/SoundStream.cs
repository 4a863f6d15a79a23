namespace vrk.engine.sound;

/// <summary>One run through a clip, made as it is needed. Used by one worker at a time.</summary>
public abstract class SoundStream : IDisposable
{
    /// <summary>
    /// Puts the next frames, left and right at <see cref="ISoundSource.FrameRate"/>, into the span and returns how many:
    /// fewer than asked for only at the end.
    /// </summary>
    public abstract int Read(Span<Vector2> frames);

    public virtual void Dispose()
    {
    }
}
