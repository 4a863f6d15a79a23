using System.Collections.Concurrent;

namespace vrk.core.logging;

/// <summary>
/// Brings the log entries of all threads to the views below it, on the main thread and in order. The
/// <see cref="LogProcessor"/>s beside it can change how severe an entry looks there.
/// </summary>
public sealed class LogDispatcher : Component
{
    private readonly List<LogProcessor> processors = [];
    private readonly ConcurrentQueue<LogEntry> pending = [];

    /// <summary>Message, stack and level. Listeners can be added on any thread.</summary>
    public event Action<string, string, LogLevel>? logMessageReceived;

    /// <summary>Whether an entry of this level is about something that went wrong.</summary>
    internal static bool IsFailure(LogLevel level) => level is LogLevel.Error or LogLevel.Assert or LogLevel.Exception;

    protected override void OnCreated()
    {
        Object.GetComponents(processors);
        Engine.Current.Journal.Written += pending.Enqueue;
    }

    protected override void OnDestroyed() => Engine.Current.Journal.Written -= pending.Enqueue;

    protected override void OnFrame()
    {
        // What is logged meanwhile waits for the next frame.
        for (var left = pending.Count; left > 0 && pending.TryDequeue(out var entry); left--)
        {
            var level = entry.Level;

            foreach (var processor in processors)
            {
                processor.ProcessLog(entry.Message, entry.Stack, ref level);
            }

            tell(entry, level);
        }
    }

    private void tell(in LogEntry entry, LogLevel level)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(logMessageReceived))
        {
            try
            {
                listener(entry.Message, entry.Stack, level);
            }
            catch (Exception failure)
            {
                // Told again, it would fail with the entry about its own failure, and so on in every frame.
                logMessageReceived -= listener;
                Log.Exception(failure, listener.Target as EngineObject);
            }
        }
    }
}
