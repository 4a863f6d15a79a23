using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace vrk.testing;

/// <summary>How tests wait for other threads. A machine that does many things at once may leave one waiting for long.</summary>
public static class Patience
{
    /// <summary>Only what never comes takes this long. A line that breaks is given up only after a minute.</summary>
    public static readonly TimeSpan Longest = TimeSpan.FromSeconds(150);

    /// <exception cref="TimeoutException">It never comes.</exception>
    public static void WaitFor(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (!SpinWait.SpinUntil(condition, Longest))
        {
            throw new TimeoutException($"Other threads took too long for {what}.");
        }
    }

    /// <summary>The same for tests that may await.</summary>
    public static async Task Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var start = Stopwatch.GetTimestamp();

        while (!condition())
        {
            if (Stopwatch.GetElapsedTime(start) > Longest)
            {
                throw new TimeoutException($"Other threads took too long for {what}.");
            }

            await Task.Delay(10);
        }
    }
}
