using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace vantrel.benchmarks;

/// <summary>How measurements wait for what they measure.</summary>
internal static class Waiting
{
    /// <summary>Only what never comes takes this long.</summary>
    private static readonly TimeSpan longest = TimeSpan.FromMinutes(1);

    /// <param name="condition">What is waited for.</param>
    /// <param name="step">Done again and again until then, such as a frame.</param>
    /// <exception cref="TimeoutException">It never comes.</exception>
    public static void Until(Func<bool> condition, Action step, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var start = Stopwatch.GetTimestamp(); !condition(); step())
        {
            if (Stopwatch.GetElapsedTime(start) > longest)
            {
                throw new TimeoutException($"A minute passed without {what}.");
            }
        }
    }
}
