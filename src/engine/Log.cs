namespace vrk.engine;

/// <summary>The kinds of log entry. The numbers travel in error reports.</summary>
public enum LogLevel
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Info = 3,
    Exception = 4,
}

/// <summary>One log entry. <see cref="Context"/> is the path of the scene object that it is about, if any.</summary>
public readonly record struct LogEntry(LogLevel Level, string Message, string Stack, string? Context);

/// <summary>
/// The program's log, usable from every thread. Entries go to the listeners of the running game on the thread that
/// wrote them; without a game they go to the error output.
/// </summary>
public static class Log
{
    public static void Info(string message, EngineObject? about = null) => write(LogLevel.Info, message, "", about);

    public static void Warning(string message, EngineObject? about = null) => write(LogLevel.Warning, message, "", about);

    public static void Error(string message, EngineObject? about = null) =>
        write(LogLevel.Error, message, Environment.StackTrace, about);

    /// <summary>Writes an exception that nobody else handles. Its type and message become the entry's message.</summary>
    public static void Exception(Exception exception, EngineObject? about = null) =>
        write(LogLevel.Exception, $"{exception.GetType().Name}: {exception.Message}", exception.ToString(), about);

    public static void Write(LogLevel level, string message, EngineObject? about = null) =>
        write(level, message, level is LogLevel.Error or LogLevel.Exception ? Environment.StackTrace : "", about);

    private static void write(LogLevel level, string message, string stack, EngineObject? about)
    {
#pragma warning disable VRK001 // What was destroyed still has its path.
        var entry = new LogEntry(level, message, stack, about?.Path);
#pragma warning restore VRK001

        if (Engine.TryCurrent is { } engine)
        {
            engine.Journal.Add(entry);
        }
        else
        {
            Console.Error.WriteLine($"{level}: {message}");
        }
    }
}
