using System.Collections.Concurrent;

namespace vrk.testing;

/// <summary>Stands still until it is put forward, however long a test takes. Whoever waits for a time to pass does so as ever.</summary>
public sealed class StoppedClock : TimeProvider
{
    private readonly DateTimeOffset start = OrdinaryDay.Clock.GetUtcNow();
    private readonly ConcurrentDictionary<ITimer, TimeSpan> sleepers = [];

    public TimeSpan Moved
    {
        get;
        set
        {
            field = value;

            foreach (var (timer, end) in sleepers)
            {
                if (end <= value && sleepers.TryRemove(timer, out _))
                {
                    timer.Change(TimeSpan.Zero, Timeout.InfiniteTimeSpan);
                }
            }
        }
    }

    /// <summary>Whether they wait no longer than until it is put forward so far.</summary>
    public bool WakesSleepers { get; init; }

    public override DateTimeOffset GetUtcNow() => start + Moved;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = base.CreateTimer(callback, state, dueTime, period);

        if (WakesSleepers && dueTime > TimeSpan.Zero && period == Timeout.InfiniteTimeSpan)
        {
            sleepers[timer] = Moved + dueTime;
        }

        return timer;
    }
}
