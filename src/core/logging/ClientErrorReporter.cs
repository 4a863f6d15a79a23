using System.Collections.Concurrent;

namespace vrk.core.logging;

/// <summary>
/// Collects the errors and exceptions in the log, from whatever thread they come, and hands each new one to the registered
/// handlers in the next frame. One that keeps recurring is reported once, until it has stayed quiet for five seconds.
/// </summary>
public sealed class ClientErrorReporter : Component
{
    private const double REPEAT_THRESHOLD_SECONDS = 5;

    private readonly List<IClientErrorHandler> errorHandlers = [];
    private readonly ConcurrentQueue<ExceptionInfo> exceptionQueue = [];

    /// <summary>What was reported and is still suppressed. Also the lock that guards it.</summary>
    private readonly List<ExceptionInfo> repeatExceptions = [];

    private Engine game = null!;
    private double nextRepeatPurge;

    /// <summary>Adds a handler at the end, unless it is there already.</summary>
    public void RegisterErrorHandler(IClientErrorHandler handler)
    {
        if (!errorHandlers.Contains(handler))
        {
            errorHandlers.Add(handler);
        }
    }

    public void RemoveErrorHandler(IClientErrorHandler handler) => errorHandlers.Remove(handler);

    protected override void OnStarted()
    {
        game = Engine.Current;
        game.Journal.Written += collect;
    }

    protected override void OnDestroyed() => Engine.Current.Journal.Written -= collect;

    protected override void OnFrame()
    {
        string? context = null;

        while (exceptionQueue.TryDequeue(out var error))
        {
            context ??= ErrorContext.Describe();

            // A handler that fails is reported itself. The other errors wait for the next frame.
            foreach (var handler in errorHandlers)
            {
                handler.HandleError(error.LogString, error.StackTrace, context);
            }
        }

        if (Time.Now > nextRepeatPurge)
        {
            purge();
        }
    }

    /// <summary>Runs on the thread that wrote the entry.</summary>
    private void collect(LogEntry entry)
    {
        if (entry.Level is not (LogLevel.Error or LogLevel.Exception))
        {
            return;
        }

        var now = game.Clock.Real;
        ExceptionInfo error;

        lock (repeatExceptions)
        {
            foreach (var known in repeatExceptions)
            {
                if (known.LogString == entry.Message && known.StackTrace == entry.Stack)
                {
                    known.LastOccurence = now;
                    return;
                }
            }

            error = new ExceptionInfo(entry.Message, entry.Stack) { LastOccurence = now };
            repeatExceptions.Add(error);
        }

        exceptionQueue.Enqueue(error);
    }

    /// <summary>Drops what has been quiet, but never makes a frame wait for a thread that reports something.</summary>
    private void purge()
    {
        if (!Monitor.TryEnter(repeatExceptions))
        {
            return;
        }

        try
        {
            nextRepeatPurge = Time.Now + REPEAT_THRESHOLD_SECONDS;

            // Nothing was wrong for most of the time, and then this costs nothing.
            if (repeatExceptions.Count > 0)
            {
                var oldest = game.Clock.Real - REPEAT_THRESHOLD_SECONDS;
                repeatExceptions.RemoveAll(error => error.LastOccurence < oldest);
            }
        }
        finally
        {
            Monitor.Exit(repeatExceptions);
        }
    }

    private sealed class ExceptionInfo(string logString, string stackTrace)
    {
        public string LogString => logString;

        public string StackTrace => stackTrace;

        /// <summary>On the clock of real time.</summary>
        public double LastOccurence { get; set; }
    }
}
