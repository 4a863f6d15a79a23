using vrk.core.errors;

namespace vrk.core.sqlite.localization;

/// <summary>Also says what to show when there is no text.</summary>
public interface ILocalizationErrorHandler : IErrorHandler
{
    /// <param name="key">What was asked for.</param>
    /// <param name="value">What to show in its place.</param>
    /// <param name="error">How the search ended. It may be a success that found nothing.</param>
    /// <returns>Whether there is something to show.</returns>
    bool HandleLocalizationError(string key, out string value, SQLite3.Result error);

    ErrorInfo GetErrorInfo(SQLite3.Result result);
}
