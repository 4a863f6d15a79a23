using System.Diagnostics.CodeAnalysis;

namespace vrk.engine.drawing;

/// <summary>Something that one thread does.</summary>
internal interface IPictureJob
{
    /// <summary>Asked on any thread.</summary>
    bool IsWanted { get; }

    /// <summary>On another thread than the game's.</summary>
    void Run();

    /// <summary>It will never run. Called on any thread.</summary>
    void Drop();
}

/// <summary>
/// Has pictures made by a few threads, so that the game keeps the others. The latest wish comes first: it is what the player
/// looks at now. Who scrolls quickly leaves many behind, which are dropped.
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

    /// <param name="job">What one of the threads does.</param>
    /// <param name="isUrgent">Whether somebody looks at where the picture belongs. All others come after those.</param>
    public void Add(IPictureJob job, bool isUrgent = true)
    {
        lock (gate)
        {
            waiting.Insert(isUrgent ? waiting.Count : 0, job);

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
            job = waiting.Count > 0 ? waiting[^1] : null;

            if (job is null)
            {
                threads--;
                nextCheck = enough;
                return false;
            }

            waiting.RemoveAt(waiting.Count - 1);
            return true;
        }
    }
}
