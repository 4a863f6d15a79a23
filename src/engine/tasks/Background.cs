namespace vrk.engine.tasks;

/// <summary>
/// Starts work on other threads that nobody waits for. An exception that escapes it is logged, and so reported in the next
/// frame; from a bare thread it would end the process.
/// </summary>
public static class Background
{
    /// <summary>For work that lasts and keeps a thread to itself, which does not keep the process alive.</summary>
    public static Thread StartThread(string name, Action work)
    {
        var thread = new Thread(() => guard(work)) { Name = name, IsBackground = true };
        thread.Start();
        return thread;
    }

    public static void Run(Action work) => Task.Run(() => guard(work));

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
