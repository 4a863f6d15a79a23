namespace vrk.core.logging;

/// <summary>Shows errors that are known to be harmless as warnings. They are reported all the same.</summary>
public sealed class DowngradeErrorProcessor : LogProcessor
{
    /// <summary>The exact messages.</summary>
    [Authored]
    private List<string> downgradeToWarning = [];

    public override void ProcessLog(string message, string stack, ref LogLevel level)
    {
        if (LogDispatcher.IsFailure(level) && downgradeToWarning.Contains(message))
        {
            level = LogLevel.Warning;
        }
    }
}
