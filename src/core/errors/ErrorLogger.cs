namespace vrk.core.errors;

/// <summary>Writes failures to the log, so that one that no screen shows is not lost.</summary>
public sealed class ErrorLogger : IHandleErrorInfo
{
    public void Handle(ErrorInfo error)
    {
        if (error.Exception is { } exception)
        {
            Log.Error($"Unhandled Exception: {error}\n{exception}");
        }
        else if (error.Failed)
        {
            Log.Error($"Unhandled Error: {error}");
        }
    }
}
