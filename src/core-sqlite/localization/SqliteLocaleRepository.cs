/*
 * Writes releases in two transactions, first the texts of every release and then one checksum for
 * each release key. A failed result from the database travels back as an ErrorInfo, while an
 * exception passes on to the caller. The overloads without an error parameter drop that error. The
 * database lives as long as the component, which disposes of it when destroyed.
 */
using vrk.core.errors;
using vrk.core.localization.service;

namespace vrk.core.sqlite.localization;

/// <summary>Owns the database of texts, which start-up opens, and writes the server's releases into it.</summary>
public sealed class SqliteLocaleRepository : Component, ILocaleRepository
{
    public LocalizationDB localeDB { get; } = new();

    public void Write(IReadOnlyDictionary<string, LocalizationRelease> releases) => Write(releases, out _);

    /// <summary>
    /// Stores the texts and then their checksums, but these only if every text is stored: what is missing is sent again.
    /// </summary>
    public void Write(IReadOnlyDictionary<string, LocalizationRelease> releases, out ErrorInfo error)
    {
        error = ErrorInfo.NONE;

        if (releases.Count == 0)
        {
            return;
        }

        reclaimMemory();
        error = writeTexts(releases);

        if (error.Succeeded)
        {
            error = writeChecksums(releases);
            // Comes after writeChecksums has ended its transaction, since SQLite refuses VACUUM
            // inside one. It runs even if the checksums failed.
            localeDB.Vacuum();
            localeDB.FreeMemory();
        }

        reclaimMemory();
    }

    public Dictionary<string, string> GetChecksums() => GetChecksums(out _);

    public Dictionary<string, string> GetChecksums(out ErrorInfo error)
    {
        var checksums = localeDB.GetChecksums(out var result);
        error = getErrorInfo(result);
        return checksums;
    }

    public void SetChecksums(IEnumerable<KeyValuePair<string, string>> checksums, out ErrorInfo error)
    {
        localeDB.SetChecksums(checksums, out var result);
        error = getErrorInfo(result);
    }

    public void Clear() => localeDB.Clear();

    protected override void OnDestroyed() => localeDB.Dispose();

    /// <summary>Tens of thousands of texts pass through here and are not needed again.</summary>
    private static void reclaimMemory() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);

    /// <summary>
    /// The cast relies on the database's handler being an ILocalizationErrorHandler; another kind
    /// would throw here, even for a successful result.
    /// </summary>
    private ErrorInfo getErrorInfo(SQLite3.Result result) =>
        ((ILocalizationErrorHandler)localeDB.ErrorHandler).GetErrorInfo(result);

    private ErrorInfo writeTexts(IReadOnlyDictionary<string, LocalizationRelease> releases)
    {
        if (!localeDB.BeginTransaction())
        {
            Log.Error("SqliteLocaleRepository.Write, unable to start setpairs transaction!");
            return ResultErrorCodes.RESULT_ERROR;
        }

        var firstError = ErrorInfo.NONE;

        try
        {
            foreach (var release in releases.Values)
            {
                localeDB.SetPairs(TextLocalization.LocEnumerator(release.LocalizationList), out var error);
                // Keeps the first failure but goes on with the other releases: if three releases
                // give success, error A and error B, the method reports A.
                firstError = firstError.Succeeded ? error : firstError;
            }
        }
        catch
        {
            // An exception undoes the texts of the whole call, whereas an error result from
            // SetPairs does not.
            localeDB.RollbackTransaction();
            throw;
        }

        // EndTransaction stands first so that it runs whatever firstError holds: after a failed
        // release the transaction is still ended, not rolled back. If ending it fails too, the
        // earlier error is reported; RESULT_ERROR appears only when there was none.
        return localeDB.EndTransaction() || firstError.Failed ? firstError : ResultErrorCodes.RESULT_ERROR;
    }

    private ErrorInfo writeChecksums(IReadOnlyDictionary<string, LocalizationRelease> releases)
    {
        if (!localeDB.BeginTransaction())
        {
            Log.Error("SqliteLocaleRepository.write, unable to start checksum transaction");
            return ResultErrorCodes.RESULT_ERROR;
        }

        SetChecksums(releases.Select(static release => KeyValuePair.Create(release.Key, release.Value.Md5)), out var error);
        return localeDB.EndTransaction() || error.Failed ? error : ResultErrorCodes.RESULT_ERROR;
    }
}
