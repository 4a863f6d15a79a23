using System.Globalization;
using vrk.core.application;

namespace vrk.core.sqlite;

/// <summary>Logs failures. A damaged database is deleted and the application quits, so that the next start builds it anew.</summary>
public class DefaultErrorHandler(CoreDB db) : IErrorHandler
{
    protected CoreDB db { get; } = db;

    public bool HandleError(SQLite3.Result result, string prefix)
    {
        if (SQLite3.IsSuccess(result))
        {
            return true;
        }

        if (result == SQLite3.Result.Corrupt)
        {
            HandleCorrupt();
            return true;
        }

        Log.Error(string.Create(
            CultureInfo.InvariantCulture, $"{prefix} - Unhandled SQLite3 error {(int)result} ({db.GetLastErrorMessage()})"));
        return false;
    }

    public void HandleCorrupt()
    {
        Log.Error($"DB {db.GetType().Name} corrupt, forcing restart");
        db.CloseAndDelete();
        SyncContextUtil.RunOnKorrinScheduler(ExitApplicationControl.GlobalForceQuit);
    }
}
