/*
 * Downloads one bundle in up to four attempts, numbered 0 to 3, and leaves the outcome in State
 * and Status. After the manager is initialized, execute runs attempt in a loop; attempt polls a
 * download record step by step and has judge look at the result. State drives it all: judge leaves
 * it at Loading to have another attempt made, and any other value, also the one that Cancel sets,
 * ends the loops at their next check.
 */
using System.Collections;
using vrk.core.bundles.cache;

namespace vrk.core.bundles;

/// <summary>Brings a bundle to this device, in a few attempts if need be. It isn't opened.</summary>
public sealed class BundleRequest(string bundleName, AssetBundleDescriptor descriptor, BundleManager bundleManager)
    : CancelableRequest, IFailable
{
    private const int MAX_RETRY = 3;

    public AssetBundleDescriptor Descriptor => descriptor;

    /// <summary>The bundle's size.</summary>
    public long GetBytes() => descriptor.s;

    public override string ToString() => $"{base.ToString()}, bundleName: {bundleName}, State: {State}";

    protected override IEnumerator execute()
    {
        // Set before the wait, since Cancel only acts on a loading request: this one can be given
        // up while the manager is still starting.
        State = AssetRequestStates.Loading;

        while (State == AssetRequestStates.Loading && !bundleManager.Initialized)
        {
            yield return null;
        }

        for (var number = 0; State == AssetRequestStates.Loading; number++)
        {
            foreach (var step in attempt(number))
            {
                yield return step;
            }
        }
    }

    private IEnumerator attempt(int number)
    {
        if (number > 0)
        {
            // The file that ships with the program has turned out to be no good.
            descriptor.PrecacheOnDisk = false;
        }

        var request = bundleManager.RequestDownload(descriptor);
        request.IncrementLoadingCount();

        try
        {
            bundleManager.Load(request);

            while (!request.Loaded && State == AssetRequestStates.Loading)
            {
                Progress = request.Progress;
                yield return null;
            }
        }
        finally
        {
            // Gives back the count taken before Load, also after a cancel or if Load throws.
            request.DecrementLoadingCount();
        }

        // Skipped after a cancel, so that the Status set by Cancel isn't overwritten.
        if (State == AssetRequestStates.Loading)
        {
            Status = request.Status;
            Progress = 1;
            judge(number);
            bundleManager.MainThreadCleanup(request);
        }
    }

    private void judge(int number)
    {
        if (Status.Succeeded)
        {
            State = AssetRequestStates.Loaded;

            if (number > 0)
            {
                bundleManager.HandleReattempt(bundleName, number, "Successful", Status);
            }
        }
        else if (Status.Code == AssetBundleErrorCodes.BUNDLE_DOWNLOAD_DISK_FULL)
        {
            // A further attempt would meet the same full disk, so this ends at once, even at
            // number 0.
            State = AssetRequestStates.Failed;
        }
        else if (number == MAX_RETRY)
        {
            State = AssetRequestStates.Failed;
            bundleManager.HandleReattempt(bundleName, number, "Max-Failed", Status);
            bundleManager.HandleError(bundleName, Status);
        }
        else if (bundleManager.UseVerboseLogging)
        {
            Log.Info("Reattempting asset request.");
        }
    }
}
