namespace vrk.engine.sound;

/// <summary>Has clips made ready by worker threads and keeps their memory within a limit. Used on the main thread.</summary>
internal sealed class ClipStore : IDisposable
{
    private const long mostBytes = 64 << 20;

    private readonly List<ClipMemory> kept = [];
    private readonly StreamFeeder feeder = new();
    private long needs;

    /// <summary>Makes clips ready inside the call that needs them, so that every run gives the same samples.</summary>
    public bool LoadsAtOnce { get; set; }

    /// <summary>Called when a voice is about to be heard.</summary>
    public void Need(Voice voice)
    {
        if (voice.Reader.Feed is { } feed)
        {
            feed.FillsAtOnce = LoadsAtOnce;

            if (!LoadsAtOnce)
            {
                feeder.Add(voice);
            }
        }
        else
        {
            voice.Reader.Memory = memoryOf(voice.Reader.Clip);
        }
    }

    /// <summary>Gives up the memory of all clips. Those that play go on.</summary>
    public void Clear()
    {
        foreach (var memory in kept)
        {
            memory.Clip.Memory = null;
        }

        kept.Clear();
    }

    public void Dispose()
    {
        Clear();
        feeder.Dispose();
    }

    private ClipMemory memoryOf(SoundClip clip)
    {
        if (clip.Memory is not { } memory)
        {
            clip.Memory = memory = new ClipMemory(clip);
            kept.Add(memory);
            load(memory);
        }

        memory.LastNeeded = ++needs;
        trim();
        return memory;
    }

    private void load(ClipMemory memory)
    {
        if (LoadsAtOnce)
        {
            memory.Load();
        }
        else
        {
            Background.Run(memory.Load);
        }
    }

    /// <summary>Gives up the clips that were not played for longest, if all together are too large.</summary>
    private void trim()
    {
        var bytes = 0L;

        foreach (var memory in kept)
        {
            bytes += memory.Bytes;
        }

        while (bytes > mostBytes && kept.Count > 1)
        {
            var oldest = kept.MinBy(static memory => memory.LastNeeded)!;
            bytes -= oldest.Bytes;
            oldest.Clip.Memory = null;
            kept.Remove(oldest);
        }
    }
}
