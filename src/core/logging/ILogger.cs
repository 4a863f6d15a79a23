namespace vrk.core.logging;

/// <summary>A log that is handed to code which is not to write to the engine's log itself.</summary>
public interface ILogger
{
    void Log(LogLevel level, string text);

    /// <param name="level">How severe it is.</param>
    /// <param name="format">A text with {0}, {1} and so on in the places of the arguments.</param>
    /// <param name="arguments">The arguments.</param>
    void Log(LogLevel level, string format, params object?[] arguments);
}
