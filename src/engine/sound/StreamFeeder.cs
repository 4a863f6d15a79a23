namespace vrk.engine.sound;

/// <summary>A thread that keeps ahead of the voices whose clips are made while they play. It sleeps while there are none.</summary>
internal sealed class StreamFeeder : IDisposable
{
    /// <summary>In milliseconds; well below what a feed holds.</summary>
    private const int interval = 100;

    /// <summary>Guards itself and the two flags; pulsed when one of them is set.</summary>
    private readonly List<Voice> voices = [];
    private Thread? thread;
    private bool changed;
    private bool disposed;

    public void Add(Voice voice)
    {
        lock (voices)
        {
            voices.Add(voice);
            changed = true;
            Monitor.Pulse(voices);
        }

        if (thread is null)
        {
            thread = Background.StartThread("sound streams", feed);
            thread.Priority = ThreadPriority.AboveNormal;
        }
    }

    public void Dispose()
    {
        lock (voices)
        {
            disposed = true;
            Monitor.Pulse(voices);
        }
    }

    private void feed()
    {
        var fed = new List<Voice>();

        while (waitForWork(fed))
        {
            for (var busy = true; busy;)
            {
                busy = false;

                // In turns, so that a new voice need not wait until the others have all they can hold.
                foreach (var voice in fed)
                {
                    busy |= voice.Reader.Feed!.Fill();
                }
            }
        }

        fed.ForEach(static voice => voice.Reader.Feed!.Dispose());
    }

    /// <summary>Lists the voices that still play and lets go of the others' clips. False at the end of the game.</summary>
    private bool waitForWork(List<Voice> current)
    {
        lock (voices)
        {
            if (!changed && !disposed)
            {
                Monitor.Wait(voices, voices.Count == 0 ? Timeout.Infinite : interval);
            }

            changed = false;

            for (var i = voices.Count - 1; i >= 0; i--)
            {
                if (voices[i].HasEnded)
                {
                    voices[i].Reader.Feed!.Dispose();
                    voices.RemoveAt(i);
                }
            }

            current.Clear();
            current.AddRange(voices);
            return !disposed;
        }
    }
}
