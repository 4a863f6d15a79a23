using vrk.core.device;

namespace vrk.core.logging;

/// <summary>
/// Keeps the latest entries of the <see cref="LogDispatcher"/> at or above it, and puts them on the clipboard for whoever reports an
/// error: failures, warnings and all else apart, so that chatter can't push out what matters.
/// </summary>
public sealed class CopyLogsToClipboard : Component
{
    private readonly Queue<string> failures = [];
    private readonly Queue<string> warnings = [];
    private readonly Queue<string> general = [];

    [Authored]
    private int historyCount = 10;

    [Authored]
    private int warningHistoryCount = 10;

    [Authored]
    private int generalHistoryCount = 10;

    /// <summary>False puts all entries together, in place of the failures.</summary>
    [Authored]
    private bool errorsOnly = true;

    private LogDispatcher? dispatcher;

    public void Copy() => Clipboard.SetText(join(failures));

    public void CopyWarnings() => Clipboard.SetText(join(warnings));

    public void CopyAll() => Clipboard.SetText(
        $"NON-WARNINGS:\n\n{join(failures)}\n\nWARNINGS:\n\n{join(warnings)}\n\nGENERAL MESSAGES:\n\n{join(general)}");

    /// <summary>Forgets what went wrong so far.</summary>
    public void Clear()
    {
        failures.Clear();
        warnings.Clear();
    }

    protected override void OnCreated()
    {
        dispatcher = Transform.GetComponentOnAncestorOrThrow<LogDispatcher>();
        dispatcher.logMessageReceived += keep;
    }

    protected override void OnDestroyed()
    {
        if (dispatcher.Exists())
        {
            dispatcher.logMessageReceived -= keep;
        }
    }

    private static string join(Queue<string> history) => string.Concat(history.Select(static entry => entry + "\n"));

    private void keep(string message, string stack, LogLevel level)
    {
        var (history, capacity) = level switch
        {
            _ when !errorsOnly || LogDispatcher.IsFailure(level) => (failures, historyCount),
            LogLevel.Warning => (warnings, warningHistoryCount),
            _ => (general, generalHistoryCount),
        };

        history.Enqueue(stack.Length > 0 ? $"{message}\n{stack}" : message);

        while (history.Count > capacity)
        {
            history.Dequeue();
        }
    }
}
