/*
 * Once started, it makes itself the error handler of the cached data provider and settles whether
 * the repository is used. Handle answers a cache failure by clearing data or switching the
 * repository off, sets ErrorString and then terminates the session with DataError. SessionMonitor
 * later collects that text through TakeError when it explains the disconnect. A flag that outlives
 * a restart carries the switch-off over to the next start.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using vrk.core.errors;
using vrk.core.serverData;
using vrk.core.switchboard;

namespace vantrel.login;

/// <summary>
/// Gets what the <see cref="CachedDataProvider"/> could not mend itself: ends the session, so that the next one begins with sound data,
/// and leaves word for the player. What can't be trusted is kept no longer, if need be until the program ends.
/// </summary>
public sealed class VantrelCachedMessageErrorHandler : Component, IHandleErrorInfo
{
    /// <summary>
    /// Set by disable and read by decide. No code here sets it back to false, so one switch-off
    /// holds for all later restarts of the running program.
    /// </summary>
    private static readonly PerGame<StrongBox<bool>> disableRepositoryOnReload = new(static () => new(false), outlivesRestart: true);

    private CachedDataProvider dataProvider = null!;
    private IDataCacheRepository repository = null!;

    /// <summary>What went wrong last; null if nothing did, or if the player knows.</summary>
    public LocalizedString? ErrorString { get; private set; }

    /// <summary>What to tell the player, once.</summary>
    public string? TakeError()
    {
        // Reading also empties the field, so a later disconnect with DataError falls back to the
        // general text.
        var text = ErrorString?.DisplayText;
        ErrorString = null;
        return text;
    }

    public void Handle(ErrorInfo error)
    {
        // A text left from an earlier error must not be shown for this one.
        ErrorString = null;

        // Other exceptions are only logged: no text is set and the session goes on.
        if (error.Exception is not CacheableDataException failure)
        {
            Log.Error($"Unhandled cacheable data error: {error}", this);
            return;
        }

        switch (failure.ErrorCode)
        {
            case CacheableDataException.CHECKSUM_DIFF_STORAGE_READ_ERROR:
            case CacheableDataException.CACHED_CHECKSUM_FORMAT_ERROR:
            case CacheableDataException.CACHED_DATA_FORMAT_ERROR:
                Log.Error($"Cached data missing or corrupt for {failure.DataType}, attempting to recover", this);
                clear(failure.DataType);
                break;
            case CacheableDataException.CHECKSUM_MATCH_STORAGE_READ_ERROR:
                Log.Error($"Checksum matched but data missing for {failure.DataType}, attempting to recover", this);
                // If the provider has checksums for this type, only that type is cleared. If it
                // has none, null is passed and clear empties the whole repository.
                clear(dataProvider.GetChecksums(failure.DataType) is { Count: > 0 } ? failure.DataType : null);
                break;
            case CacheableDataException.STORAGE_UNAVAILABLE_ERROR:
            case CacheableDataException.STORAGE_WRITE_ERROR:
                Log.Error($"Storage unavailable for {failure.DataType}: {failure.Message}", this);
                disable();
                ErrorString = "cacheabledata.errors.storage.unrecoverable";
                break;
            case CacheableDataException.SERVER_RESPONSE_ERROR:
            case CacheableDataException.MULTIPART_MESSAGE_DUPLICATED:
            case CacheableDataException.MULTIPART_MESSAGE_MISSING:
                Log.Error($"Cached data server error for {failure.DataType}: {failure.Message}", this);
                disable();
                ErrorString = new LocalizedString("cacheabledata.errors.server", failure.ErrorCode);
                break;
            default:
                Log.Error($"Unhandled cacheable data error: {error}", this);
                return;
        }

        // Only the cases that break get here, with ErrorString already set. Terminating first
        // could let the disconnect be explained before there is a text to take.
        SessionProvider.Find().Terminate(ZarnSession.DisconnectReasons.DataError);
    }

    protected override void OnStarted()
    {
        Finder.FindOrThrow(out repository);
        Finder.FindOrThrow(out dataProvider);
        dataProvider.ErrorHandler = this;
        StartTask(decide());
    }

    /// <summary>Whether anything is kept at all.</summary>
    private IEnumerator decide()
    {
        // The flag outranks the feature switch, which is then not even waited for.
        if (disableRepositoryOnReload.Value.Value)
        {
            repository.Enabled = false;
            yield break;
        }

        var features = Finder.FindOrThrow<FeatureSwitchboard>();

        while (!features.Initialized)
        {
            yield return null;
        }

        repository.Enabled = features.GetStatus("cachedmessagesfeature");
    }

    /// <param name="dataType">One data set; null for all.</param>
    private void clear(string? dataType)
    {
        // A failed clearing would leave the bad data in use, so the repository is switched off
        // instead and the player gets the unrecoverable text.
        if (dataType is null ? repository.Clear(out _) : repository.Clear(dataType, out _))
        {
            ErrorString = "cacheabledata.errors.storage.recoverable";
        }
        else
        {
            disable();
            ErrorString = "cacheabledata.errors.storage.unrecoverable";
        }
    }

    private void disable()
    {
        repository.Enabled = false;
        // Enabled is decided anew by decide after a restart; the flag makes that decision come out
        // false again.
        disableRepositoryOnReload.Value.Value = true;
    }
}
