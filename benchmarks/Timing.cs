using System.Diagnostics;

namespace vantrel.benchmarks;

/// <summary>Measures work that takes long enough to be timed by itself.</summary>
internal static class Timing
{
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
}
