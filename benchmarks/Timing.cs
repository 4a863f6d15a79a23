using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;

namespace vantrel.benchmarks;

/// <summary>Measures work that takes long enough to be timed by itself.</summary>
internal static class Timing
{
    private const int calmRounds = 3;
    private const int mostRounds = 50;

    private static readonly TimeSpan calmTime = TimeSpan.FromSeconds(0.1);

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

    /// <summary>
    /// Does the work until caches are filled and the runtime has made all code anew that is used much. It does so on a thread of its own, and
    /// holds the others up now and then. Only that code allocates nothing to compare two values of an enumeration, for one.
    /// </summary>
    public static void Settle(Action work)
    {
        for (var (round, calm) = (0, 0); calm < calmRounds && round < mostRounds; round++)
        {
            var compiled = JitInfo.GetCompiledMethodCount();
            work();
            Thread.Sleep(calmTime);
            calm = JitInfo.GetCompiledMethodCount() == compiled ? calm + 1 : 0;
        }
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
