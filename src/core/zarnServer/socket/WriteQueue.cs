using System.Buffers;

namespace vrk.core.zarnServer.socket;

/// <summary>
/// What is to be sent to the server, in order. Requests that the server has to acknowledge are kept until it has, so that
/// they can be repeated on another line. Anyone can add; one line at a time takes.
/// </summary>
internal sealed class WriteQueue
{
    /// <summary>So much goes out in one piece, unless a single frame is larger.</summary>
    private const int enough = 1 << 16;

    private static uint lastID;

    private readonly Lock turn = new();
    private readonly Queue<PendingWrite> waiting = [];
    private readonly Dictionary<uint, PendingWrite> unackedWrites = [];
    private readonly SemaphoreSlim added = new(0);

    /// <summary>Whether the server acknowledges requests.</summary>
    public bool KeepsUnacked { get; set; }

    /// <summary>Whether all requests have left, and have arrived if the server says so.</summary>
    public bool HasArrived
    {
        get
        {
            lock (turn)
            {
                return waiting.Count == 0 && unackedWrites.Count == 0;
            }
        }
    }

    /// <summary>Every request of the process gets a number of its own.</summary>
    public static uint NextID() => Interlocked.Increment(ref lastID);

    public void Add(byte[] body)
    {
        lock (turn)
        {
            add(new PendingWrite(NextID(), RawFlags.DEFAULT, body));
        }
    }

    public void Add(RawFlags flags, uint requestID, byte[] body)
    {
        lock (turn)
        {
            add(new PendingWrite(requestID, flags, body));
        }
    }

    public void Acknowledge(uint requestID)
    {
        lock (turn)
        {
            unackedWrites.Remove(requestID);
        }
    }

    /// <summary>Moves what waits into the buffer, and waits if there is nothing.</summary>
    public async ValueTask Take(ArrayBufferWriter<byte> frames, CancellationToken cancel)
    {
        cancel.ThrowIfCancellationRequested();

        while (!take(frames))
        {
            await added.WaitAsync(cancel);
        }
    }

    /// <summary>For a new line: what the server may have missed comes first, then what has waited so far.</summary>
    public void Rewind()
    {
        lock (turn)
        {
            PendingWrite[] all = [.. unackedWrites.Values.OrderBy(static write => write.RequestID), .. waiting];
            unackedWrites.Clear();
            waiting.Clear();

            foreach (var write in all)
            {
                if (write.Flags != RawFlags.PingPong)
                {
                    add(write);
                }
            }
        }
    }

    /// <summary>Forgets what has not been sent.</summary>
    public void Clear()
    {
        lock (turn)
        {
            waiting.Clear();
        }
    }

    private void add(PendingWrite write)
    {
        waiting.Enqueue(write);

        if (waiting.Count == 1)
        {
            added.Release();
        }
    }

    private bool take(ArrayBufferWriter<byte> frames)
    {
        lock (turn)
        {
            while (frames.WrittenCount < enough && waiting.TryDequeue(out var write))
            {
                if (KeepsUnacked && write.Flags == RawFlags.DEFAULT)
                {
                    unackedWrites.Add(write.RequestID, write);
                }

                RawWriter.PopulateHeader(frames.GetSpan(RawReader.HEADER_SIZE), write.Body.Length, write.RequestID, write.Flags);
                frames.Advance(RawReader.HEADER_SIZE);
                frames.Write(write.Body);
            }

            return frames.WrittenCount > 0;
        }
    }
}
