using System.Globalization;
using vrk.core.bundles.cache;
using vrk.core.errors;

namespace vrk.core.bundles;

/// <remarks>Brings bundles to this device, a few at once. They are opened later, by those who need them.</remarks>
public abstract partial class BundleManager
{
    /// <summary>So many downloads in a row that bring nothing at all, and the host counts as gone.</summary>
    private const int mostSilences = 2;

    private readonly List<AssetBundleRequest> pendingRequests = new(8);
    private readonly List<BundleDownload> runningDownloads = [];

    /// <summary>Hears of the first download that fails, and is forgotten then.</summary>
    public event Action<ErrorInfo>? HandleBundleError;

    public int MaxConcurrentRequests => Configuration?.MaxConcurrentRequests ?? 0;

    /// <summary>
    /// Has a bundle brought to this device, unless it is there or on its way. <see cref="AssetBundleRequest.Loaded"/> tells when it has
    /// come.
    /// </summary>
    public void Load(AssetBundleRequest request)
    {
        if (request.Loaded || request.WWWLoading)
        {
            return;
        }

        if (request.IsPrecached || IsVersionCached(request.Descriptor))
        {
            request.DoneDownloading();
        }
        else if (!pendingRequests.Contains(request))
        {
            pendingRequests.Add(request);
        }
    }

    /// <summary>Has what is missing of an asset's bundles brought to this device, for whoever asks for the asset later.</summary>
    internal void Fetch(string asset)
    {
        foreach (var bundle in removeDownloadedBundles([.. GetDependenciesForAsset(asset) ?? [], GetBasicDescriptorForAsset(asset)]))
        {
            Load(RequestDownload(bundle));
        }
    }

    protected override void OnFrame()
    {
        beginDownloads();

        for (var i = runningDownloads.Count - 1; i >= 0; i--)
        {
            var download = runningDownloads[i];

            if (download.WebRequest.IsDone)
            {
                runningDownloads.RemoveAt(i);
                finish(download);
                continue;
            }

            download.UpdateProgress();

            if (download.IsTimedOut)
            {
                // Once it has ended, the next one can go on with what it has brought.
                download.WebRequest.GiveUp();
            }
        }
    }

    private void beginDownloads()
    {
        while (pendingRequests.Count > 0 && runningDownloads.Count < MaxConcurrentRequests)
        {
            var request = pendingRequests[0];
            pendingRequests.RemoveAt(0);

            if (!request.Loaded && !request.WWWLoading)
            {
                runningDownloads.Add(new BundleDownload(request, new BundleWebRequest(request, BundleCache.Folder)));
                request.StartDownloading();
            }
        }
    }

    private void restart(BundleDownload download)
    {
        var (request, web) = (download.Request, download.WebRequest);
        Log.Warning(string.Create(
            CultureInfo.InvariantCulture,
            $"Bundle download {request.URL} stalled at {web.DownloadProgress}% ({web.DownloadedBytes} bytes), retrying!"));
        web.Dispose();
        request.Silences = web.DownloadedBytes == 0 ? request.Silences + 1 : 0;

        if (request.Silences == mostSilences)
        {
            request.DoneDownloading();
            fail(request, AssetBundleErrorCodes.BUNDLE_DOWNLOAD_NO_RESPONSE, web, "no answer");
            return;
        }

        request.WWWLoading = false;
        Load(request);
    }

    private void finish(BundleDownload download)
    {
        var (request, web) = (download.Request, download.WebRequest);

        if (web.IsBrokenOff)
        {
            restart(download);
            return;
        }

        request.DoneDownloading();

        if (web.Error is { } error)
        {
            var code = web.IsOutOfDisk ? AssetBundleErrorCodes.BUNDLE_DOWNLOAD_DISK_FULL
                : web.DownloadedBytes > 0 ? AssetBundleErrorCodes.BUNDLE_DOWNLOAD_ERROR_PREFIX + web.ResponseCode
                : AssetBundleErrorCodes.BUNDLE_DOWNLOAD_NO_RESPONSE;
            fail(request, code, web, error);
        }
    }

    private void fail(AssetBundleRequest request, int code, BundleWebRequest web, string error)
    {
        request.SetError(code, new Exception(string.Create(
            CultureInfo.InvariantCulture,
            $"A problem occured while downloading {request.URL}, status {web.ResponseCode}, error {error}, downloadedBytes {web.DownloadedBytes}")));
        Log.Warning($"Error downloading bundle: {request.Status}");
        Log.Error($"Failed to download bundle: {request.Descriptor} ; error: {request.Status}");

        // Whoever asks for the bundle next gets a record without an error.
        requester.RemoveRequest(request);

        // Emptied first: a listener may begin anew and listen again.
        var listeners = HandleBundleError;
        HandleBundleError = null;
        listeners?.Invoke(request.Status);
    }

    /// <summary>Those who wait for a download don't get it, and the next who ask for the bundle begin anew.</summary>
    private void stopDownloads()
    {
        foreach (var download in runningDownloads)
        {
            download.WebRequest.Dispose();
            download.Request.Reset();
            requester.RemoveRequest(download.Request);
        }

        runningDownloads.Clear();
        pendingRequests.Clear();
    }
}
