namespace vrk.engine.sound;

/// <summary>A run through frames that are all there.</summary>
public sealed class Recording(ReadOnlyMemory<Vector2> frames) : SoundStream
{
    private ReadOnlyMemory<Vector2> rest = frames;

    public override int Read(Span<Vector2> frames)
    {
        var count = Math.Min(frames.Length, rest.Length);
        rest.Span[..count].CopyTo(frames);
        rest = rest[count..];
        return count;
    }
}
