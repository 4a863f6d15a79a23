using System.Collections;
using vrk.core.bundles.cache;
using vrk.core.bundles.caching;
using vrk.core.errors;

namespace vrk.core.bundles;

/// <summary>
/// Knows which bundles there are, which of them are on this device and which are open, and downloads those that are asked
/// for. It has a configuration from <see cref="ResetBundleManager"/> on, and knows bundles once a manifest is installed.
/// </summary>
public abstract partial class BundleManager : Component
{
    private readonly DictionaryBackedAssetRequester requester = new();
    private readonly Dictionary<string, int> bundleNameToUniqueID = new(2003);
    private readonly Dictionary<string, int> branchToVersion = new(2);
    private int id;

    /// <summary>Null before the first reset and after <see cref="SpinDownAndClean"/>.</summary>
    public IAssetBundleConfig? Configuration { get; private set; }

    /// <summary>Whether a manifest was installed since the last reset.</summary>
    public bool Initialized { get; set; }

    /// <summary>The installed manifests, such as "TC:12".</summary>
    public VersionedList<string> ManifestVersion { get; } = [];

    /// <summary>Who holds what was loaded from bundles.</summary>
    public AssetRefCounter AssetTracker { get; private set; } = null!;

    /// <summary>The open bundles that nothing uses.</summary>
    public LRUBundleCache LRUBundleCache { get; set; } = null!;

    /// <summary>The checksums of bundles that were found on this device, by unique ID.</summary>
    public Dictionary<int, long> VersionCache { get; } = [];

    public bool UseVerboseLogging { get; set; }

    public bool LogBundleUsage { get; set; }

    public string AssetURL => Configuration?.AssetURL ?? "";

    public string VersionURL => Configuration?.VersionURL ?? "";

    /// <inheritdoc cref="DictionaryBackedAssetRequester.PlatformFolder"/>
    public string PlatformFolder => requester.PlatformFolder;

    /// <summary>The unique IDs of the bundles that were asked for.</summary>
    public List<int> CurrentRequests => Initialized ? requester.CurrentRequests : [];

    /// <summary>Starts from nothing with a configuration: closes all bundles and forgets the manifests.</summary>
    public void ResetBundleManager(IAssetBundleConfig config)
    {
        Initialized = false;
        VersionCache.Clear();
        requester.Cleanup(unload: false);

        if (!config.Equals(Configuration))
        {
            Configuration = config;
        }

        if (!BundleCache.IsOpen)
        {
            BundleCache.InitCache(config.Environment);
        }

        reset();
    }

    /// <summary>Gives up all that is going on, so that the next <see cref="ResetBundleManager"/> finds a clean table. This takes a frame.</summary>
    public void SpinDownAndClean() => StartTask(spinDownAndClean());

    /// <summary>The record of a bundle, which is in use again.</summary>
    public AssetBundleRequest RequestBundle(AssetBundleDescriptor descriptor)
    {
        var key = descriptor.UniqueID;
        LRUBundleCache.Remove(key);

        // One from before an update stands for old content. While that is in use it goes on, since two versions of a bundle
        // can't be open side by side.
        if (requester.TryGetRequest(key, out var known) && known.Descriptor != descriptor)
        {
            MainThreadCleanup(known);
        }

        return requester.RequestBundle(descriptor);
    }

    /// <summary>The record by which a bundle is brought to this device, whatever older version of it is in use or on its way.</summary>
    internal AssetBundleRequest RequestDownload(AssetBundleDescriptor descriptor)
    {
        var known = RequestBundle(descriptor);
        return known.Descriptor == descriptor ? known : new AssetBundleRequest(descriptor.WebLocation, descriptor, isPrecached: false);
    }

    /// <summary>Opens the bundle of a request, unless it is open or did not come to this device.</summary>
    public void SetBundle(AssetBundleRequest request)
    {
        if (!request.AssetBundle.Exists() && request.Status.Succeeded)
        {
            BundleCache.LoadFromCache(request, UseVerboseLogging);
        }
    }

    /// <summary>Whether the bundle is on this device and can be opened at once.</summary>
    public bool CanRequestAsSync(AssetBundleDescriptor descriptor) => descriptor.PrecacheOnDisk || IsVersionCached(descriptor);

    /// <summary>Whether the bundle was downloaded, and in this very version.</summary>
    public bool IsVersionCached(AssetBundleDescriptor descriptor)
    {
        if (VersionCache.TryGetValue(descriptor.UniqueID, out var known) && known == descriptor.crc)
        {
            return true;
        }

        if (BundleCache.GetChecksum(SerializedAssetBundleDescriptor.CacheNameOf(descriptor.name)) != descriptor.crc)
        {
            return false;
        }

        VersionCache[descriptor.UniqueID] = descriptor.crc;
        return true;
    }

    public void UncacheVersion(AssetBundleRequest request) => UncacheVersion(request.Descriptor);

    /// <summary>Has the device looked at again for the bundle.</summary>
    public void UncacheVersion(AssetBundleDescriptor descriptor) => VersionCache.Remove(descriptor.UniqueID);

    /// <summary>In bytes.</summary>
    public long GetSizeOfBundles(IEnumerable<AssetBundleDescriptor?> descriptors) => descriptors.Sum(static descriptor => descriptor?.s ?? 0);

    /// <summary>Nothing from the bundle is held any more.</summary>
    public void BundleNoLongerInUse(int bundleID)
    {
        if (requester.TryGetRequest(bundleID, out var request))
        {
            LRUBundleCache.Add(bundleID, request);
        }
    }

    /// <summary>Nothing was taken out of the bundle. Unless others use it, it is closed now or when others need its place.</summary>
    public void CleanupAssetBundleRequestFailure(AssetBundleRequest request)
    {
        var key = request.Descriptor.UniqueID;

        if (!requester.ContainsRequest(key))
        {
            LRUBundleCache.Remove(key);
            MainThreadCleanup(request);
        }
        else if (request.AssetBundle.Exists() && request.AssetLoadingCount == 0 && !AssetTracker.IsInUse(key))
        {
            BundleNoLongerInUse(key);
        }
    }

    /// <summary>Closes a bundle with all that was loaded from it, and forgets the request, unless something is going on with it.</summary>
    public void MainThreadCleanup(AssetBundleRequest request)
    {
        var isOpen = request.AssetBundle.Exists();

        // What is held from a bundle that isn't open is from an older version, which an update has closed.
        if (request.WWWLoading || request.AssetLoadingCount >= 1 || (isOpen && AssetTracker.IsInUse(request.Descriptor.UniqueID)))
        {
            return;
        }

        if (isOpen)
        {
            request.AssetBundle!.Unload(unloadLoadedObjects: true);
        }

        request.Reset();
        pendingRequests.Remove(request);
        requester.RemoveRequest(request);
    }

    /// <summary>
    /// Has the next who ask for the bundle download it anew, since this copy is no good. Those who are still waiting for the
    /// request see how it ended.
    /// </summary>
    /// <returns>False if it can't be replaced, because others hold what is good in it.</returns>
    internal bool Discard(AssetBundleRequest request)
    {
        MainThreadCleanup(request);

        if (request.AssetBundle.Exists())
        {
            return false;
        }

        // Unless somebody has it downloaded anew already.
        if (!requester.TryGetRequest(request.Descriptor.UniqueID, out var listed) || listed == request)
        {
            requester.RemoveRequest(request);
            UncacheVersion(request);

            if (request.IsPrecached)
            {
                request.Descriptor.PrecacheOnDisk = false;
            }
            else
            {
                BundleCache.ClearCachedVersion(request);
            }
        }

        return true;
    }

    /// <inheritdoc cref="IAssetBundleConfig.HandleError"/>
    public void HandleError(string request, ErrorInfo error) => Configuration?.HandleError(request, error);

    /// <inheritdoc cref="IAssetBundleConfig.HandleReattempt"/>
    public void HandleReattempt(string request, int number, string status, ErrorInfo error) =>
        Configuration?.HandleReattempt(request, number, status, error);

    protected override void OnCreated()
    {
        LRUBundleCache = new LRUBundleCache(50, MainThreadCleanup);
        AssetTracker = new AssetRefCounter(this);
    }

    protected override void OnDestroyed()
    {
        stopDownloads();
        requester.Cleanup(unload: false);
        AssetTracker.Dispose();
    }

    private IEnumerator spinDownAndClean()
    {
        requester.Cleanup(unload: false);
        AssetRequester.StopAllRequests();
        Initialized = false;
        Configuration = null;
        yield return null;
        requester.Cleanup(unload: false);
        stopDownloads();
    }
}
