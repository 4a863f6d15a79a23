using System.Diagnostics.CodeAnalysis;
using System.Net.Sockets;
using vrk.core.zarnServer.socket;

namespace vrk.core.errors;

public static class ExceptionUtil
{
    public const int ERROR_DISK_FULL = 112;
    public const int ERROR_HANDLE_DISK_FULL = 39;

    /// <summary>The same on Unix, where 112 and 39 mean something else.</summary>
    private const int noSpaceLeft = 28;

    /// <summary>The operating system's error number, without what Windows packs around it.</summary>
    /// <returns>False without an exception.</returns>
    public static bool GetHResultCode([NotNullWhen(true)] Exception? exception, out int errorCode)
    {
        errorCode = (exception?.HResult ?? 0) & 0xFFFF;
        return exception is not null;
    }

    /// <summary>Whether a file could not be written for want of space.</summary>
    public static bool IsOutOfDiskError(Exception? exception) =>
        GetHResultCode(exception, out var code)
        // A packed number is negative. Unix errors come as they are.
        && (exception.HResult < 0 ? code is ERROR_DISK_FULL or ERROR_HANDLE_DISK_FULL : code == noSpaceLeft);

    /// <summary>
    /// The first exception of the type among this one and those that caused it; null if none. Of several that were
    /// collected, only the first and its causes are searched.
    /// </summary>
    public static T? GetInnerExceptionOfType<T>(Exception? exception)
        where T : Exception
    {
        if (exception is AggregateException aggregate)
        {
            exception = aggregate.Flatten();
        }

        while (exception is not (null or T))
        {
            exception = exception.InnerException;
        }

        return (T?)exception;
    }

    /// <summary>
    /// Logs a failure of the connection as severely as it deserves. A socket that was closed under a pending operation is
    /// no failure.
    /// </summary>
    /// <param name="exception">What went wrong.</param>
    /// <param name="networkFailureAsWarning">Whether an unreachable network or server is only worth a warning.</param>
    public static void LogNetworkException(Exception exception, bool networkFailureAsWarning)
    {
        if (GetInnerExceptionOfType<SocketException>(exception) is { } socketFailure)
        {
            var error = socketFailure.SocketErrorCode;
            var expected = error.IsInterruptError() || (networkFailureAsWarning && error.IsNetworkConnectionRelated());
            Log.Write(expected ? LogLevel.Warning : LogLevel.Error, $"{socketFailure}\nCode:{error}");
        }
        else if (exception is AggregateException aggregate)
        {
            if (GetInnerExceptionOfType<ObjectDisposedException>(aggregate) is null)
            {
                LogAggregateException(aggregate);
            }
        }
        else if (exception is not ObjectDisposedException)
        {
            Log.Exception(exception);
        }
    }

    /// <summary>Logs everything that was collected as one error.</summary>
    public static void LogAggregateException(AggregateException exception)
    {
        var all = exception.Flatten();
        var lines = new List<string> { describe(all) };

        foreach (var collected in all.InnerExceptions)
        {
            for (var cause = collected; cause is not null; cause = cause.InnerException)
            {
                lines.Add(describe(cause));
            }
        }

        lines.Add(exception.StackTrace ?? "");
        Log.Error(string.Join("\n\n", lines));
    }

    private static string describe(Exception exception) => $"{exception.GetType().Name}: {exception.Message}";
}
