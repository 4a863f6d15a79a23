/*
 * Offers the same logging as static methods and, through Instance, as an ILogger for code that is
 * handed one. Both formatting and interface calls end in the static Log(level, text), which alone
 * decides what reaches the engine.
 */
using System.ComponentModel;
using System.Globalization;

namespace vrk.core.logging;

/// <summary>Writes to the engine's log. Failed assertions are left out.</summary>
public sealed class KorrinLogger : ILogger
{
    private KorrinLogger()
    {
    }

    public static KorrinLogger Instance { get; } = new();

    public static void Log(LogLevel level, string text)
    {
        switch (level)
        {
            case LogLevel.Exception:
                // This exception is created but not thrown, so it carries the text and no stack
                // trace of its own.
                engine.Log.Exception(new Exception(text));
                break;
            case LogLevel.Error or LogLevel.Warning or LogLevel.Info:
                engine.Log.Write(level, text);
                break;
            case LogLevel.Assert:
                break;
            default:
                throw new InvalidEnumArgumentException(level.ToString());
        }
    }

    /// <summary>
    /// Called only with arguments: a plain text picks the other overload, so braces in it are left
    /// as they are.
    /// </summary>
    public static void Log(LogLevel level, string format, params object?[] arguments) =>
        Log(level, string.Format(CultureInfo.InvariantCulture, format, arguments));

    void ILogger.Log(LogLevel level, string text) => Log(level, text);

    void ILogger.Log(LogLevel level, string format, params object?[] arguments) => Log(level, format, arguments);
}
