namespace vantrel.client;

/// <summary>Shows the game's log to whoever started it from a terminal.</summary>
internal static class ConsoleLog
{
    public static void Attach(Engine game) => game.Journal.Written += write;

    private static void write(LogEntry entry)
    {
        var about = entry.Context is null ? "" : $" ({entry.Context})";
        var stack = entry.Level == LogLevel.Exception ? $"\n{entry.Stack}" : "";
        Console.Error.WriteLine($"{entry.Level}: {entry.Message}{about}{stack}");
    }
}
