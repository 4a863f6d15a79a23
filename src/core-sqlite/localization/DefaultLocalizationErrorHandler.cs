/*
 * Answers a look-up that gave no text with the key itself. A success that found nothing passes
 * silently, a database error is logged, and a corrupt file also goes to HandleCorrupt.
 */
using System.Globalization;
using vrk.core.errors;

namespace vrk.core.sqlite.localization;

/// <summary>Shows the key where there is no text.</summary>
public sealed class DefaultLocalizationErrorHandler(CoreDB db) : DefaultErrorHandler(db), ILocalizationErrorHandler
{
    public bool HandleLocalizationError(string key, out string value, SQLite3.Result error)
    {
        value = key;

        if (!SQLite3.IsSuccess(error))
        {
            Log.Error(string.Create(
                CultureInfo.InvariantCulture, $"Error localizing {key}, error {(int)error} ({db.GetLastErrorMessage()})"));

            if (error == SQLite3.Result.Corrupt)
            {
                HandleCorrupt();
            }
        }

        // True even after an error, because the key can be shown.
        return true;
    }

    public ErrorInfo GetErrorInfo(SQLite3.Result result) => ResultErrorCodes.GetErrorInfo(result);
}
