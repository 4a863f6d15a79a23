/*
 * Keeps time as a tick count that only Advance moves, and holds pending timers in a list that
 * CreateTimer fills through Timer.Change. Advance takes the due ones out, earliest first, and runs
 * each on the calling thread. Pass and PassNext first wait through Patience until the expected
 * timer is set, then call Advance. The lock guards the list and each write of the clock.
 */
namespace vrk.testing;

/// <summary>A clock that stands still until a test moves it. Timers that are due then run inside that call.</summary>
public sealed class ManualTime : TimeProvider
{
    private readonly Lock turn = new();
    private readonly List<Timer> timers = [];
    private long now;

    /// <summary>
    /// One unit of the timestamp is one TimeSpan tick, so both can be added and compared without
    /// conversion.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Volatile.Read(ref now);

    public void Advance(double seconds)
    {
        var end = now + TimeSpan.FromSeconds(seconds).Ticks;

        while (true)
        {
            Timer? next;

            lock (turn)
            {
                // Searched afresh each round, because a callback may set another timer that is due
                // before the end. If the one at second 1 sets another for a second later,
                // Advance(3) runs both.
                next = timers.Where(timer => timer.Due <= end).MinBy(timer => timer.Due);

                if (next is null)
                {
                    now = end;
                    return;
                }

                timers.Remove(next);
                // The clock shows the timer's own moment while it runs, so what its callback sets
                // counts from there, not from the end.
                now = Math.Max(now, next.Due);
            }

            // Outside the lock, so that a callback may wait for another thread that sets a timer.
            next.Run();
        }
    }

    /// <summary>The same once everything has settled and only one thing waits for the clock, over and over again.</summary>
    public void Pass(double seconds)
    {
        for (var end = now + TimeSpan.FromSeconds(seconds).Ticks; now < end;)
        {
            long due = 0;
            Patience.WaitFor(() => isSettled(out due));
            Advance(TimeSpan.FromTicks(Math.Min(end, due) - now).TotalSeconds);
        }
    }

    /// <summary>The same once something waits for just that long, whatever else does.</summary>
    public void PassNext(double seconds)
    {
        var wait = TimeSpan.FromSeconds(seconds).Ticks;
        Patience.WaitFor(() => isAwaited(now + wait), $"whatever waits for {seconds} seconds");
        Advance(seconds);
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, () => callback(state));
        timer.Change(dueTime, period);
        return timer;
    }

    private bool isAwaited(long moment)
    {
        lock (turn)
        {
            return timers.Exists(timer => timer.Due == moment);
        }
    }

    private bool isSettled(out long due)
    {
        lock (turn)
        {
            due = timers.Count == 1 ? timers[0].Due : 0;
            return timers.Count == 1;
        }
    }

    private sealed class Timer(ManualTime time, Action run) : ITimer
    {
        public long Due { get; private set; }

        public void Run() => run();

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            if (period != Timeout.InfiniteTimeSpan)
            {
                throw new NotSupportedException("Here timers run once.");
            }

            lock (time.turn)
            {
                // Taken out first, so that a timer is listed only once. An infinite time leaves it
                // out, which is how Dispose cancels it.
                time.timers.Remove(this);

                if (dueTime != Timeout.InfiniteTimeSpan)
                {
                    Due = time.now + dueTime.Ticks;
                    time.timers.Add(this);
                }
            }

            return true;
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
