using System.Threading.Channels;

namespace vrk.core.zarnServer.socket;

/// <summary>What has come from the server and was not read yet. Lines add to it; one reader at a time takes messages out.</summary>
internal sealed class ReadQueue(TimeProvider time)
{
    private static readonly TimeSpan ERROR_PARSE_TIME = TimeSpan.FromSeconds(4);

    private readonly Lock turn = new();
    private readonly Channel<RawMessage> frames = Channel.CreateUnbounded<RawMessage>();
    private uint highestProcessedRequestID;
    private MessageBundleReader? bundleReader;
    private volatile bool isWaiting;

    /// <summary>Whether a frame that comes again is dropped.</summary>
    public bool DropsDuplicates { get; set; }

    /// <summary>Whether all that has come was read, and who reads waits for more.</summary>
    public bool IsRead => isWaiting && !frames.Reader.TryPeek(out _);

    public void Add(in RawMessage frame)
    {
        // A line that was given up may still hand over some frames while the next one repeats them.
        lock (turn)
        {
            if (frame.RequestID > highestProcessedRequestID)
            {
                highestProcessedRequestID = frame.RequestID;
            }
            else if (frame.RequestID != 0)
            {
                Log.Warning(
                    $"ZarnSocket.readFromSocket, possibly receiving requestID {frame.RequestID} twice, highest requestID received is {highestProcessedRequestID}");

                if (DropsDuplicates)
                {
                    return;
                }
            }

            if (frame.Body.Length > 0)
            {
                frames.Writer.TryWrite(frame);
            }
        }
    }

    /// <summary>Nothing more will come.</summary>
    public void Complete() => frames.Writer.TryComplete();

    /// <summary>The next message; null when there will be none. What this client doesn't know is passed over.</summary>
    public async ValueTask<NetworkMessageEvent?> Read(CancellationToken cancel)
    {
        while (true)
        {
            if (bundleReader is { Remaining: > 0 })
            {
                if (bundleReader.Read() is { } next)
                {
                    return next;
                }
            }
            else if (frames.Reader.TryRead(out var frame))
            {
                if (decode(frame) is { } message)
                {
                    return message;
                }
            }
            else if (!await wait(cancel))
            {
                return null;
            }
        }
    }

    private async ValueTask<bool> wait(CancellationToken cancel)
    {
        isWaiting = true;

        try
        {
            return await frames.Reader.WaitToReadAsync(cancel);
        }
        finally
        {
            isWaiting = false;
        }
    }

    private NetworkMessageEvent? decode(in RawMessage frame)
    {
        var start = time.GetTimestamp();
        var read = frame.Deserialize();
        var duration = time.GetElapsedTime(start);

        if (duration >= ERROR_PARSE_TIME)
        {
            Log.Error(
                $"Deserializing {read?.GetType().Name} took {(int)duration.TotalMilliseconds} milliseconds. Bytes - Message: {frame.Body.Length}");
        }

        if (read is not MessageBundleMessage bundle)
        {
            return read as NetworkMessageEvent;
        }

        if (bundle.messages.Length == 0)
        {
            Log.Error("Received empty MessageBundleMessage, ignoring.");
        }

        bundleReader = new MessageBundleReader(bundle);
        return null;
    }
}
