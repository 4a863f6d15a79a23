namespace vrk.engine;

/// <summary>
/// Hands the log entries of one game to whoever listens. <see cref="Written"/> is raised on the thread that wrote the
/// entry, so listeners must be safe for that; an entry written by a listener about its own work is not handed round again.
/// </summary>
public sealed class Journal
{
    [ThreadStatic]
    private static bool handing;

    public event Action<LogEntry>? Written;

    public void Add(in LogEntry entry)
    {
        if (handing || Written is not { } listeners)
        {
            if (entry.Level != LogLevel.Info)
            {
                Console.Error.WriteLine($"{entry.Level}: {entry.Message}");
            }

            return;
        }

        handing = true;

        try
        {
            listeners(entry);
        }
        catch (Exception failure)
        {
            Console.Error.WriteLine($"A log listener failed: {failure}");
        }
        finally
        {
            handing = false;
        }
    }
}
