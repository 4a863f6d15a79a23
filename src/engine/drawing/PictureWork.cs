using System.Diagnostics.CodeAnalysis;

namespace vrk.engine.drawing;

/// <summary>Something that one thread does.</summary>
internal interface IPictureJob
{
    /// <summary>Whether anybody still needs what comes of it. Asked on any thread.</summary>
    bool IsWanted { get; }

    /// <summary>Whether the player looks at where it belongs. Asked on any thread.</summary>
    bool IsInSight { get; }

    /// <summary>On another thread than the game's.</summary>
    void Run();

    /// <summary>It will never run. Called on any thread.</summary>
    void Drop();
}

/// <summary>
/// Has pictures made by a few threads, so that the game keeps the others. What the player looks at comes first, and of that the latest wish. Who
/// scrolls quickly leaves many behind, which are dropped.
/// </summary>
internal sealed class PictureWork
{
    private const int enough = 64;

    private static readonly int mostThreads = Math.Max(1, Environment.ProcessorCount / 2);

    private readonly Lock gate = new();
    private readonly List<IPictureJob> waiting = [];
    private int threads;
    private int nextCheck = enough;

    static PictureWork() => PictureMemory.KeepApart();

    public void Add(IPictureJob job)
    {
        lock (gate)
        {
            waiting.Add(job);

            if (waiting.Count >= nextCheck)
            {
                waiting.RemoveAll(dropUnwanted);
                nextCheck = waiting.Count + enough;
            }

            if (threads == mostThreads)
            {
                return;
            }

            threads++;
        }

        Background.Run(run);
    }

    private static bool dropUnwanted(IPictureJob job)
    {
        if (job.IsWanted)
        {
            return false;
        }

        job.Drop();
        return true;
    }

    private void run()
    {
        while (tryTake(out var job))
        {
            if (!dropUnwanted(job))
            {
                job.Run();
            }
        }
    }

    private bool tryTake([NotNullWhen(true)] out IPictureJob? job)
    {
        lock (gate)
        {
            if (waiting.Count == 0)
            {
                threads--;
                nextCheck = enough;
                job = null;
                return false;
            }

            var next = Math.Max(waiting.FindLastIndex(static job => job.IsInSight), 0);
            job = waiting[next];
            waiting.RemoveAt(next);
            return true;
        }
    }
}
