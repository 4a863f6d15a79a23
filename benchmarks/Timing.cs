using System.Diagnostics;
using System.Runtime.InteropServices;

namespace vantrel.benchmarks;

/// <summary>Measures work that takes long enough to be timed by itself.</summary>
internal static class Timing
{
    /// <summary>
    /// How long this thread has worked so far, in milliseconds: a clock that only runs while a processor is there for it. What others do on
    /// the machine counts little.
    /// </summary>
    public static double Worked => read(3);

    /// <summary>The same of all threads of this program together.</summary>
    public static double WorkedByAll => read(2);

    /// <summary>The middle one of several measurements, so that single disturbances don't count.</summary>
    public static double Median(int rounds, Func<double> measure) => Enumerable.Range(0, rounds).Select(_ => measure()).Order().ElementAt(rounds / 2);

    /// <summary>In milliseconds, without what earlier work left to the garbage collector.</summary>
    public static double Of(Action work)
    {
        GC.Collect();
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static double read(int clock)
    {
        Span<long> time = stackalloc long[2];
        _ = clock_gettime(clock, ref MemoryMarshal.GetReference(time));
        return (time[0] * 1e3) + (time[1] / 1e6);
    }

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, ref long time);
}
