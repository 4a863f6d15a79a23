namespace vrk.core.zarnServer.socket;

/// <summary>Pings the server, measures how long it takes to answer, and notices when nothing comes any more.</summary>
internal sealed class Heartbeat(TimeProvider time)
{
    private const int PING_DELAY = 3000;
    private const int MIN_WAIT = 100;

    /// <summary>So much silence after a question counts as a dead line, on a line that may just be slow.</summary>
    public static readonly TimeSpan FirstPatience = TimeSpan.FromSeconds(3.5);

    private TimeSpan patience = FirstPatience;
    private long lastPingTime;
    private long lastArrival;
    private int lastLatency;
    private volatile bool waitingForPong;

    /// <summary>In milliseconds. It grows while an answer is due.</summary>
    public int LatencyAverage => waitingForPong ? Math.Max(lastLatency, since(ref lastPingTime)) : lastLatency;

    public void Hear(bool isPong)
    {
        Volatile.Write(ref lastArrival, time.GetTimestamp());

        if (isPong && waitingForPong)
        {
            lastLatency = since(ref lastPingTime);

            // A line that always takes long would end again and again.
            var usual = TimeSpan.FromMilliseconds(lastLatency);
            patience = 2 * usual > FirstPatience ? 2 * usual : FirstPatience;
            waitingForPong = false;
        }
    }

    /// <summary>Pings over a new line until it is over or dead.</summary>
    /// <param name="ping">Sends a ping.</param>
    /// <param name="mayEnd">Whether a dead line shall end this. It is asked only then.</param>
    /// <param name="over">Says that the line is over.</param>
    public async Task Beat(Action ping, Func<bool> mayEnd, CancellationToken over)
    {
        waitingForPong = false;
        restart();

        while (true)
        {
            await wait(PING_DELAY - since(ref lastPingTime), over);

            while (waitingForPong)
            {
                if (Math.Min(since(ref lastPingTime), since(ref lastArrival)) >= patience.TotalMilliseconds && mayEnd())
                {
                    // If the server is alive and slow, the next line must not end for that.
                    patience *= 2;
                    return;
                }

                await wait(MIN_WAIT, over);
            }

            restart();
            waitingForPong = true;
            ping();
        }
    }

    private void restart() => Volatile.Write(ref lastPingTime, time.GetTimestamp());

    private int since(ref long moment) => (int)time.GetElapsedTime(Volatile.Read(ref moment)).TotalMilliseconds;

    private Task wait(int milliseconds, CancellationToken over) =>
        Task.Delay(TimeSpan.FromMilliseconds(Math.Max(0, milliseconds)), time, over);
}
