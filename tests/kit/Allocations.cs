namespace vrk.testing;

/// <summary>Measures what a piece of work allocates on the test's thread once it has settled.</summary>
public static class Allocations
{
    /// <summary>
    /// The fewest bytes of several runs. The runtime itself allocates now and then, when it replaces code by a faster
    /// version in the middle of a run; work that allocates does so every time.
    /// </summary>
    public static long Of(Action work)
    {
        var fewest = long.MaxValue;

        for (var i = 0; i < 5; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            fewest = Math.Min(fewest, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return fewest;
    }
}
