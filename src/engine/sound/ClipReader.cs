namespace vrk.engine.sound;

/// <summary>
/// One way through a clip, at a pitch of its own. The main thread gives it the clip's frames and asks how far it is; all
/// else is the mixer's.
/// </summary>
internal sealed class ClipReader(SoundClip clip, bool loops, float pitch)
{
    private volatile ClipMemory? memory;
    private Vector2[]? frames;
    private double position;

    /// <summary>Goes on counting when the clip loops.</summary>
    private long framesRead;

    public SoundClip Clip => clip;

    /// <summary>Where the frames come from if the clip is too long for the memory.</summary>
    public StreamFeed? Feed { get; } = clip.IsStreamed ? new StreamFeed(clip, loops) : null;

    /// <summary>Where they come from else, as soon as somebody hears them.</summary>
    public ClipMemory? Memory
    {
        set => memory = value;
    }

    /// <summary>Nothing more will come.</summary>
    public bool IsOver =>
        clip.IsBroken || (Feed?.IsOver ?? (!loops && frames is not null && position >= frames.Length));

    /// <summary>The next frames: less than a block at the end, none as long as they are not ready.</summary>
    /// <param name="scratch">Room for a block. What is returned may lie there or elsewhere.</param>
    public ReadOnlySpan<Vector2> Next(Span<Vector2> scratch)
    {
        if (Feed is not null)
        {
            var read = Feed.Read(scratch);
            framesRead += read;
            return scratch[..read];
        }

        frames ??= memory?.Frames;

        if (frames is not { Length: > 0 })
        {
            return default;
        }

        var first = (int)position;

        if (pitch != 1 || first + scratch.Length > frames.Length)
        {
            return resample(frames, scratch);
        }

        position += scratch.Length;
        framesRead += scratch.Length;
        return frames.AsSpan(first, scratch.Length);
    }

    /// <summary>Lets frames pass unread.</summary>
    /// <returns>False at the end.</returns>
    public bool Skip(int frames)
    {
        framesRead += frames;
        return loops || framesRead < clip.Frames;
    }

    private ReadOnlySpan<Vector2> resample(Vector2[] from, Span<Vector2> to)
    {
        var done = 0;

        for (; done < to.Length; done++, position += pitch)
        {
            if (position >= from.Length)
            {
                if (!loops)
                {
                    break;
                }

                position -= from.Length;
            }

            to[done] = Interpolation.At(from, position, loops);
        }

        framesRead += (int)(done * pitch);
        return to[..done];
    }
}
