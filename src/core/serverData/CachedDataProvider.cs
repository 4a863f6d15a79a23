using vrk.core.errors;

namespace vrk.core.serverData;

/// <summary>
/// Lets the game server send only what has changed of its large data sets. Features listen for a set's message as if it
/// always came whole.
/// </summary>
public sealed class CachedDataProvider : Component
{
    private readonly PartCollector parts = new();
    private readonly Dictionary<string, CacheableDataRequest> requests = [];
    private SessionProvider sessionProvider = null!;
    private IDataCacheRepository dataCache = null!;

    /// <summary>Gets every failure that asking the server for the whole data set does not mend. Without one it is logged.</summary>
    public IHandleErrorInfo? ErrorHandler { get; set; }

    /// <summary>The checksums of what is kept of a data set, by group; null if nothing can be kept.</summary>
    public Dictionary<string, string>? GetChecksums(string dataType)
    {
        if (!dataCache.Enabled)
        {
            return null;
        }

        var checksums = dataCache.GetChecksums(dataType, out var error);

        // Without checksums the server sends everything, which takes the place of what is damaged.
        report(error, isMended: error.Code == CacheableDataException.CACHED_CHECKSUM_FORMAT_ERROR);
        return checksums;
    }

    /// <summary>Remembers what was asked, to ask again if what is kept turns out to be of no use.</summary>
    public void Expect(CacheableDataRequest request) => requests[request.DataType] = request;

    protected override void OnCreated()
    {
        Finder.FindOrThrow(out sessionProvider);
        Finder.FindOrThrow(out dataCache);
        sessionProvider.AddListener<ChecksumDiff>(onDiff);
        sessionProvider.AddListener<ChecksumMatch>(onMatch);
        sessionProvider.AddListener<GetChecksummedDataError>(onServerError);
        sessionProvider.AddListener<SessionProvider.Disconnected>(forget);
    }

    protected override void OnDestroyed()
    {
        sessionProvider.RemoveListener<ChecksumDiff>(onDiff);
        sessionProvider.RemoveListener<ChecksumMatch>(onMatch);
        sessionProvider.RemoveListener<GetChecksummedDataError>(onServerError);
        sessionProvider.RemoveListener<SessionProvider.Disconnected>(forget);
    }

    private void onMatch(ChecksumMatch match)
    {
        if (!dataCache.Enabled)
        {
            report(new CacheableDataException(
                match.DataType, "Received ChecksumMatch while data cache is disabled", CacheableDataException.STORAGE_UNAVAILABLE_ERROR));
            return;
        }

        var stored = dataCache.GetCachedDiff(match.DataType, out var error);

        if (error.Failed)
        {
            report(error, isMended: askAgain(match.DataType));
        }
        else
        {
            dispatch(stored, "Checksum matched but stored data was empty", CacheableDataException.CHECKSUM_MATCH_STORAGE_READ_ERROR);
        }
    }

    private void onDiff(ChecksumDiff diff)
    {
        var whole = parts.Add(diff, out var error);
        report(error);

        if (whole is null)
        {
            return;
        }

        ChecksumDiff? result;

        if (dataCache.Enabled)
        {
            result = dataCache.Write(whole, out error);
            report(error, isMended: result is null && askAgain(diff.DataType));
        }
        else
        {
            result = new ChecksumDiff { DataType = whole.DataType };
            result.ApplyDiff(whole);
        }

        if (result is not null)
        {
            dispatch(result, "Cache read empty after write", CacheableDataException.CHECKSUM_DIFF_STORAGE_READ_ERROR);
        }
    }

    private void onServerError(GetChecksummedDataError error) =>
        report(new CacheableDataException(error.DataType, error.Reason, CacheableDataException.SERVER_RESPONSE_ERROR));

    /// <summary>Asks for the whole data set, unless that is what was asked for.</summary>
    private bool askAgain(string dataType)
    {
        if (!sessionProvider.Initialized || !requests.TryGetValue(dataType, out var request) || request.Checksums is not { Count: > 0 } checksums)
        {
            return false;
        }

        checksums.Clear();
        sessionProvider.Write(request);
        return true;
    }

    private void forget()
    {
        parts.Clear();
        requests.Clear();
    }

    private void dispatch(ChecksumDiff data, string ifEmpty, int codeIfEmpty)
    {
        if (data.CkSumDiff.Count > 0)
        {
            sessionProvider.DispatchOfflineMessage(data.GetMergedMessage(), sanitize: false);
        }
        else
        {
            report(new CacheableDataException(data.DataType, ifEmpty, codeIfEmpty));
        }
    }

    private void report(ErrorInfo error, bool isMended = false)
    {
        if (error.Succeeded)
        {
            return;
        }

        if (isMended)
        {
            Log.Warning($"Cached data was damaged and is sent anew: {error}");
        }
        else if (ErrorHandler is not null)
        {
            ErrorHandler.Handle(error);
        }
        else
        {
            Log.Error($"Unhandled CachedData error: {error}");
        }
    }
}
