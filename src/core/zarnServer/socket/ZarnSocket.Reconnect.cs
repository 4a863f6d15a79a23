using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using vrk.core.errors;
using vrk.core.zarnServer.messages;

namespace vrk.core.zarnServer.socket;

/// <summary>How a socket comes back when its line breaks. The player is to notice nothing.</summary>
public sealed partial class ZarnSocket
{
    private static readonly TimeSpan DEFAULT_RECONNECT_DURATION = TimeSpan.FromSeconds(30);
    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(200);

    private readonly ConcurrentQueue<VRKEvent> silentReconnectEvents = [];
    private TimeSpan reconnectAttemptDuration = DEFAULT_RECONNECT_DURATION;
    private volatile bool reconnectEnabled;

    public bool Reconnecting => currentState == State.Reconnecting;

    private bool canReconnect => reconnectEnabled && Session.Length > 0;

    /// <summary>Takes the oldest of the events below that has not been taken yet.</summary>
    public bool TryDequeueSilentReconnectEvent([NotNullWhen(true)] out VRKEvent? raised) => silentReconnectEvents.TryDequeue(out raised);

    /// <summary>Looks for a new line, because the present one is probably dead. It does nothing if the server doesn't allow that.</summary>
    public void ForceReconnect()
    {
        if (canReconnect && line is { } present)
        {
            lose(present, null);
        }
    }

    private void lose(ServerLine used, Exception? failure)
    {
        // What makes no sense would probably come again.
        var comesBack = canReconnect && failure is not InvalidDataException;

        lock (lockObject)
        {
            // All work on a line fails together. Once is enough, and closing the socket is no failure.
            if (used != line)
            {
                return;
            }

            if (failure is not null)
            {
                note(failure);
            }

            if (comesBack)
            {
                (currentState, line) = (State.Reconnecting, null);
            }
        }

        if (failure is not null)
        {
            ExceptionUtil.LogNetworkException(failure, networkFailureAsWarning: true);
        }

        if (comesBack)
        {
            used.Dispose();
            Background.Run(() => reconnect(used));
        }
        else
        {
            Close();
        }
    }

    private async Task reconnect(ServerLine lost)
    {
        // Requests that it still takes from the queue now would not be repeated.
        await lost.Sending.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

        var cause = Exception;
        var start = time.GetTimestamp();
        var redial = new Redial(dialer, time);
        silentReconnectEvents.Enqueue(new SilentReconnectStarted { Exception = cause });

        using var limit = new CancellationTokenSource(reconnectAttemptDuration, time);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(limit.Token, closing.Token);

        try
        {
            var next = await regain(redial, either.Token);
            writeQueue.Rewind();
            use(next, new SilentReconnectSucceded { Exception = cause, Attempts = redial.Attempts, TimeMs = elapsed() });
        }
        catch (OperationCanceledException) when (Active)
        {
            silentReconnectEvents.Enqueue(new SilentReconnectFailed { Exception = Exception, Attempts = redial.Attempts, TimeMs = elapsed() });
            Log.Warning($"ZarnSocket.FinishReconnect - Failed to reconnected after {redial.Attempts} tries");
            Close();
        }
        catch (OperationCanceledException)
        {
            // Closed meanwhile.
        }

        long elapsed() => (long)time.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Opens lines until the server goes on with the session on one.</summary>
    private async Task<ServerLine> regain(Redial redial, CancellationToken cancel)
    {
        for (var patience = Heartbeat.FirstPatience; ; patience *= 2)
        {
            var next = await redial.Open(cancel);

            if (await isGranted(next, patience, cancel))
            {
                return next;
            }

            next.Dispose();
            await Task.Delay(pause, time, cancel);
        }
    }

    private async Task<bool> isGranted(ServerLine next, TimeSpan patience, CancellationToken cancel)
    {
        using var limit = new CancellationTokenSource(patience, time);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(limit.Token, cancel);
        var hasSpoken = false;

        try
        {
            await next.Write(RawWriter.GetMessageBytesWithHeader(
                Outgoing.ReconnectSession(Session), RawFlags.ReconnectSession, WriteQueue.NextID()), either.Token);

            while (await next.Read(either.Token) is { } frame)
            {
                if (frame.Flags.HasFlag(RawFlags.GrantedSession))
                {
                    return true;
                }

                take(frame);
                hasSpoken = true;
            }

            if (hasSpoken)
            {
                // The session is over, and the message that has just come says why.
                Close();
            }
        }
        catch (Exception failure) when (failure is IOException or OperationCanceledException or InvalidDataException or ObjectDisposedException)
        {
        }

        return false;
    }

    /// <summary>The line is broken, and the socket looks for another one.</summary>
    public sealed class SilentReconnectStarted : VRKEvent
    {
        /// <summary>What broke the line, if that is known.</summary>
        public Exception? Exception { get; init; }
    }

    /// <summary>The session goes on.</summary>
    public sealed class SilentReconnectSucceded : VRKEvent
    {
        public Exception? Exception { get; init; }

        public int Attempts { get; init; }

        /// <summary>How long it took, in milliseconds.</summary>
        public long TimeMs { get; init; }
    }

    /// <summary>No line was found in time. The session ends.</summary>
    public sealed class SilentReconnectFailed : VRKEvent
    {
        public Exception? Exception { get; init; }

        public int Attempts { get; init; }

        public long TimeMs { get; init; }
    }
}
