using System.Collections.Concurrent;

namespace vrk.testing;

/// <summary>
/// Stands still until it is put forward, however long a test takes, and at the same time in each: that also decides by lot who plays whom in a cup.
/// Whoever waits for a time to pass does so as ever.
/// </summary>
public sealed class StoppedClock : TimeProvider
{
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

    /// <summary>When it stands still first.</summary>
    public DateTimeOffset Start { get; init; } = OrdinaryDay.Noon;

    /// <summary>Whether they wait no longer than until it is put forward so far.</summary>
    public bool WakesSleepers { get; init; }

    public override DateTimeOffset GetUtcNow() => Start + Moved;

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
