/*
 * Opens one bundle in up to five attempts, numbered 0 to 4, while holding a loading count on its
 * record. The constructor takes the count, begin moves it to a new record before each further
 * attempt, and Release gives it back; execute doesn't call Release, so the owner must, also after
 * a failure or a cancel. Within an attempt execute polls the record, passes it to SetBundle and
 * lets judge decide whether State ends the loop.
 */
using System.Collections;
using vrk.core.bundles.cache;

namespace vrk.core.bundles;

/// <summary>
/// Brings a bundle to this device and opens it, in a few attempts if need be. From the beginning until
/// <see cref="Release"/> it is kept open.
/// </summary>
public sealed class DependencyRequest : CancelableRequest, IFailable
{
    private const int numberOfRerequests = 4;

    private readonly string bundleName;
    private readonly AssetBundleDescriptor descriptor;
    private readonly BundleManager bundleManager;
    /// <summary>
    /// Makes a second Release do nothing; otherwise it would take away a count that another user of
    /// the record holds.
    /// </summary>
    private bool released;

    public DependencyRequest(string bundleName, AssetBundleDescriptor descriptor, BundleManager bundleManager)
    {
        this.bundleName = bundleName;
        this.descriptor = descriptor;
        this.bundleManager = bundleManager;
        Request = bundleManager.RequestBundle(descriptor);
        Request.IncrementLoadingCount();
    }

    /// <summary>The bundle's record. It may be another one after a failed attempt.</summary>
    public AssetBundleRequest Request { get; private set; }

    /// <summary>The bundle need not be kept open for this request any longer.</summary>
    public void Release()
    {
        if (!released)
        {
            released = true;
            Request.DecrementLoadingCount();
        }
    }

    protected override IEnumerator execute()
    {
        while (!bundleManager.Initialized)
        {
            yield return null;
        }

        State = AssetRequestStates.Loading;

        for (var number = 0; State == AssetRequestStates.Loading; number++)
        {
            if (number > 0)
            {
                begin(number);
            }

            bundleManager.Load(Request);

            while (!Request.Loaded && State == AssetRequestStates.Loading)
            {
                Progress = Request.Progress;
                yield return null;
            }

            // After a cancel the record is neither set nor judged, but its count stays until
            // Release.
            if (State == AssetRequestStates.Loading)
            {
                bundleManager.SetBundle(Request);
                judge(number);
            }
        }
    }

    private void begin(int number)
    {
        if (bundleManager.UseVerboseLogging)
        {
            Log.Info($"retrying load dependency {bundleName}");
        }

        // The count moves with the record: off the old one before it is discarded, onto the new
        // one before it is loaded. Release then takes it off the record that Request holds.
        Request.DecrementLoadingCount();
        bundleManager.Discard(Request);
        Request = bundleManager.RequestBundle(descriptor);
        Request.IncrementLoadingCount();
    }

    /// <summary>
    /// Success is judged by the opened bundle and not by the record's status. Status isn't cleared
    /// on success, so after a reattempt it still tells the last failure.
    /// </summary>
    private void judge(int number)
    {
        if (Request.AssetBundle.Exists())
        {
            Progress = 1;
            State = AssetRequestStates.Loaded;

            if (number > 0)
            {
                bundleManager.HandleReattempt(bundleName, number, "Successful", Status);
            }

            return;
        }

        // A record can be done with neither a bundle nor a failure; it then gets a code of its
        // own, so that a failed attempt has a reason.
        Status = Request.Status.Failed ? Request.Status : AssetBundleErrorCodes.ASSET_REQUEST_BUNDLE_NULL;
        bundleManager.HandleError(bundleName, Status);

        if (number == numberOfRerequests || Status.Code == AssetBundleErrorCodes.BUNDLE_DOWNLOAD_DISK_FULL)
        {
            State = AssetRequestStates.Failed;
        }
    }
}
