namespace vantrel.client;

/// <summary>Shows the game's log to whoever started it from a terminal.</summary>
internal static class ConsoleLog
{
    /// <param name="game">The game.</param>
    /// <param name="scene">The one scene that was opened alone, without the services of the whole game; null for the game itself.</param>
    public static void Attach(Engine game, string? scene) => game.Journal.Written += entry => write(entry, scene);

    private static void write(LogEntry entry, string? scene)
    {
        var about = entry.Context is null ? "" : $" ({entry.Context})";

        if (scene is not null && entry.Message.StartsWith(nameof(MissingServiceException), StringComparison.Ordinal))
        {
            var service = entry.Message[(entry.Message.LastIndexOf(' ') + 1)..];
            Console.Error.WriteLine($"{scene} does not work alone: it needs {service}, a service of the whole game{about}. ./play starts that.");
            return;
        }

        var stack = entry.Level == LogLevel.Exception ? $"\n{entry.Stack}" : "";
        Console.Error.WriteLine($"{entry.Level}: {entry.Message}{about}{stack}");
    }
}
