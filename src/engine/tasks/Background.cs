namespace vrk.engine.tasks;

/// <summary>
/// Starts work on other threads that nobody waits for. An exception that escapes it is logged, and so reported in the next
/// frame; from a bare thread it would end the process.
/// </summary>
public static class Background
{
    /// <summary>How long the process puts off its end for work that has begun.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(2);

    /// <summary>All work that has begun, and the process itself.</summary>
    private static readonly CountdownEvent unfinished = new(1);

    /// <summary>The process takes down the native libraries with which pictures are drawn. Whoever still draws then would crash it.</summary>
    static Background() => AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
    {
        unfinished.Signal();
        unfinished.Wait(patience);
    };

    /// <summary>For work that lasts and keeps a thread to itself, which does not keep the process alive.</summary>
    public static Thread StartThread(string name, Action work)
    {
        var thread = new Thread(() => guard(work)) { Name = name, IsBackground = true };
        thread.Start();
        return thread;
    }

    public static void Run(Action work) => Task.Run(() =>
    {
        if (unfinished.TryAddCount())
        {
            guard(work);
            unfinished.Signal();
        }
    });

    public static void Run(Func<Task> work) => Task.Run(async () =>
    {
        try
        {
            await work();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    });

    private static void guard(Action work)
    {
        try
        {
            work();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}
