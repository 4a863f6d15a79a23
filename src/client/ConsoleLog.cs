using vrk.core.services;

namespace vantrel.client;

/// <summary>Shows the game's log to whoever started it from a terminal. What goes wrong in every frame is said once.</summary>
internal static class ConsoleLog
{
    /// <summary>After so many seconds the same is news again.</summary>
    private const double pause = 1;

    /// <summary>So many different entries are remembered. Games stay open for days.</summary>
    private const int mostKnown = 1000;

    /// <param name="game">The game.</param>
    /// <param name="scene">The one scene that was opened alone, without the services of the whole game; null for the game itself.</param>
    public static void Attach(Engine game, string? scene)
    {
        var lastTimes = new Dictionary<string, double>();
        game.Journal.Written += entry =>
        {
            var text = textOf(entry, scene);

            // Any thread writes entries.
            lock (lastTimes)
            {
                var now = game.Clock.Real;

                if (!lastTimes.TryGetValue(text, out var last) || now - last > pause)
                {
                    Console.Error.WriteLine(text);
                }

                if (lastTimes.Count == mostKnown)
                {
                    lastTimes.Clear();
                }

                lastTimes[text] = now;
            }
        };
    }

    private static string textOf(LogEntry entry, string? scene)
    {
        var about = entry.Context is null ? "" : $" ({entry.Context})";

        if (scene is not null && entry.Message.StartsWith(nameof(MissingServiceException), StringComparison.Ordinal))
        {
            var service = entry.Message[(entry.Message.LastIndexOf(' ') + 1)..];
            return $"{scene} does not work alone: it needs {service}, a service of the whole game{about}. \"--situation returning-player\" opens it with all of them.";
        }

        return $"{entry.Level}: {entry.Message}{about}{(entry.Level == LogLevel.Exception ? $"\n{entry.Stack}" : "")}";
    }
}
