namespace vrk.engine.sound;

/// <summary>Hands the frames of a long clip from the worker that makes them to the mixer, which never waits for them.</summary>
internal sealed class StreamFeed(SoundClip clip, bool loops) : IDisposable
{
    /// <summary>More than a second ahead, so that a busy machine is not heard. A power of two.</summary>
    private const int capacity = 1 << 16;

    /// <summary>So many frames are made at a time, so that the first are there soon.</summary>
    private const int portion = 1 << 12;

    /// <summary>Made with the first portion: nobody may ever listen.</summary>
    private Vector2[] ring = [];
    private SoundStream? stream;
    private long written;
    private long read;
    private volatile bool complete;

    /// <summary>Makes frames when the mixer asks for them, so that every run gives the same samples.</summary>
    public bool FillsAtOnce { get; set; }

    /// <summary>Everything has been read, and nothing more will come.</summary>
    public bool IsOver => complete && Volatile.Read(ref written) == Volatile.Read(ref read);

    /// <summary>The mixer's side: as many frames as there are.</summary>
    public int Read(Span<Vector2> frames)
    {
        if (FillsAtOnce)
        {
            Fill();
        }

        var count = (int)Math.Min(frames.Length, Volatile.Read(ref written) - read);

        if (count == 0)
        {
            return 0;
        }

        var start = (int)(read & (capacity - 1));
        var before = Math.Min(count, capacity - start);
        ring.AsSpan(start, before).CopyTo(frames);
        ring.AsSpan(0, count - before).CopyTo(frames[before..]);
        Volatile.Write(ref read, read + count);
        return count;
    }

    /// <summary>The worker's side: makes the next portion. False when there is no room for it or nothing left to make.</summary>
    public bool Fill()
    {
        if (complete || written + portion - Volatile.Read(ref read) > capacity)
        {
            return false;
        }

        try
        {
            ring = ring.Length == 0 ? new Vector2[capacity] : ring;
            var count = make(ring.AsSpan((int)(written & (capacity - 1)), portion));
            Volatile.Write(ref written, written + count);
            complete = count < portion;
        }
        catch (Exception failure)
        {
            clip.Break(failure);
            complete = true;
        }

        return true;
    }

    public void Dispose() => stream?.Dispose();

    private int make(Span<Vector2> room)
    {
        stream ??= clip.Open();
        var count = stream.ReadSafely(room);

        while (loops && count < room.Length)
        {
            stream.Dispose();
            stream = clip.Open();
            var more = stream.ReadSafely(room[count..]);

            if (more == 0)
            {
                break;
            }

            count += more;
        }

        return count;
    }
}
