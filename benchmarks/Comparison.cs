using System.Diagnostics;

namespace vantrel.benchmarks;

/// <summary>
/// Compares the time of two pieces of work. They take turns in short rounds, so that a busy machine slows both alike,
/// and the middle one of the rounds' ratios counts, so that single disturbances don't.
/// </summary>
internal sealed class Comparison(Action work, Action against)
{
    private const int rounds = 61;

    private static readonly TimeSpan roundLength = TimeSpan.FromMilliseconds(10);

    /// <summary>Long enough for the runtime to replace the first, slow code by the optimised one.</summary>
    private static readonly TimeSpan warmUp = TimeSpan.FromSeconds(1);

    public double Ratio()
    {
        var workRuns = warm(work);
        var againstRuns = warm(against);
        var ratios = new double[rounds];
        GC.Collect();

        for (var i = 0; i < rounds; i++)
        {
            // Who comes first alternates: the second finds the caches as the first left them.
            if (i % 2 == 0)
            {
                ratios[i] = time(work, workRuns) / time(against, againstRuns);
            }
            else
            {
                var measure = time(against, againstRuns);
                ratios[i] = time(work, workRuns) / measure;
            }
        }

        Array.Sort(ratios);
        return ratios[rounds / 2];
    }

    /// <returns>How many runs fill one round.</returns>
    private static int warm(Action action)
    {
        var clock = Stopwatch.StartNew();
        var fastest = double.PositiveInfinity;

        for (var runs = 0; clock.Elapsed < warmUp || runs < 100; runs++)
        {
            fastest = Math.Min(fastest, time(action, 1));
        }

        return (int)Math.Clamp(roundLength.TotalSeconds / fastest, 1, 1_000_000);
    }

    /// <returns>The seconds of one run.</returns>
    private static double time(Action action, int runs)
    {
        var start = Stopwatch.GetTimestamp();

        for (var i = 0; i < runs; i++)
        {
            action();
        }

        return Stopwatch.GetElapsedTime(start).TotalSeconds / runs;
    }
}
