using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace vrk.engine.sound;

/// <summary>
/// Adds up all voices. The main thread sends orders and never waits; the output's thread carries them out when it next
/// reads. Neither start nor end nor change of a voice makes a click, and loud moments are turned down, never cut off.
/// </summary>
public sealed class Mixer : ISoundSource
{
    /// <summary>How many frames are mixed at a time. Orders take effect between blocks.</summary>
    internal const int BlockFrames = 128;

    /// <summary>After so many seconds without a reader, the game's own frames let the time of the voices pass.</summary>
    private const double patience = 0.5;

    private readonly ConcurrentQueue<Order> orders = [];
    private readonly List<Voice> voices = new(64);
    private readonly Limiter limiter = new();
    private readonly Vector2[] block = new Vector2[BlockFrames];
    private readonly Vector2[] scratch = new Vector2[BlockFrames];
    private int taken = BlockFrames;
    private int busy;

    /// <summary>Counted by the reader, so that the main thread sees whether there is one.</summary>
    private long reads;
    private long seenReads;
    private double unheard = patience;
    private double owed;

    /// <summary>Whether an output reads. While none does, voices get older and end all the same, but nothing is mixed.</summary>
    public bool IsHeard => unheard < patience || Volatile.Read(ref reads) != seenReads;

    public void Read(Span<float> samples)
    {
        Interlocked.Increment(ref reads);

        if (Interlocked.Exchange(ref busy, 1) != 0)
        {
            // Only in the moment in which an output comes back while the main thread still lets time pass.
            samples.Clear();
            return;
        }

        var frames = MemoryMarshal.Cast<float, Vector2>(samples);

        while (frames.Length > 0)
        {
            if (taken == BlockFrames)
            {
                mix();
                taken = 0;
            }

            var count = Math.Min(frames.Length, BlockFrames - taken);
            block.AsSpan(taken, count).CopyTo(frames);
            frames = frames[count..];
            taken += count;
        }

        Volatile.Write(ref busy, 0);
    }

    /// <summary>
    /// Called once per frame of the game, with its length in seconds. Without an output it lets the time of the voices
    /// pass, so that whoever waits for the end of a sound goes on.
    /// </summary>
    public void Pass(double elapsed)
    {
        var now = Volatile.Read(ref reads);
        unheard = now == seenReads ? unheard + elapsed : 0;
        seenReads = now;

        if (unheard < patience || Interlocked.Exchange(ref busy, 1) != 0)
        {
            return;
        }

        obey();

        for (owed += elapsed * ISoundSource.FrameRate; owed >= BlockFrames; owed -= BlockFrames)
        {
            foreach (var voice in voices)
            {
                voice.Pass();
            }

            removeEnded();
        }

        Volatile.Write(ref busy, 0);
    }

    internal void Send(in Order order) => orders.Enqueue(order);

    private void mix()
    {
        obey();
        block.AsSpan().Clear();

        foreach (var voice in voices)
        {
            voice.Mix(block, scratch);
        }

        removeEnded();
        limiter.Process(block);
    }

    private void obey()
    {
        while (orders.TryDequeue(out var order))
        {
            if (order.Kind == OrderKind.Start)
            {
                voices.Add(order.Voice);
            }
            else
            {
                order.Voice.Obey(order);
            }
        }
    }

    private void removeEnded()
    {
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            if (voices[i].HasEnded)
            {
                voices.RemoveAt(i);
            }
        }
    }
}
