using System.Collections;
using vrk.core.bundles.cache;
using vrk.core.errors;

namespace vrk.core.bundles;

/// <summary>
/// Takes something out of a bundle: has the bundle and those that it needs brought to this device and opened, in a few attempts
/// if need be. What is here already is there after the first step. While the request runs the bundles stay open; then they do for
/// as long as what was taken is counted, see <see cref="BundleManager.AssetTracker"/>.
/// </summary>
public abstract class BundledThingRequest(AssetName assetName, AssetBundleDescriptor descriptor, BundleManager bundleManager)
    : CancelableRequest
{
    private const int NumberOfRerequests = 4;

    /// <summary>What was asked for, once it is loaded.</summary>
    public AssetName LoadedAssetName { get; private set; }

    protected AssetName AssetName => assetName;

    protected sealed override IEnumerator execute()
    {
        while (!bundleManager.Initialized)
        {
            yield return null;
        }

        State = AssetRequestStates.Loading;

        for (var number = 0; State == AssetRequestStates.Loading; number++)
        {
            var bundle = bundleManager.RequestBundle(descriptor);

            foreach (var step in attempt(bundle))
            {
                yield return step;
            }

            if (State == AssetRequestStates.Loading && (number == NumberOfRerequests || !canTryAgain(bundle)))
            {
                State = AssetRequestStates.Failed;
                bundleManager.HandleReattempt(assetName.RequestName, NumberOfRerequests, "Max-Failed", Status);
            }
            else if (State == AssetRequestStates.Loaded && number > 0)
            {
                bundleManager.HandleReattempt(assetName.Name, number, "Successful", Status);
            }
        }
    }

    /// <summary>Reads ahead while the game goes on; null to have the next step take what it needs at once.</summary>
    protected virtual Operation? readAhead(AssetBundleRequest bundle) => null;

    /// <summary>Takes what is wanted out of the open bundle.</summary>
    /// <returns>What went wrong; a success if nothing did.</returns>
    protected abstract ErrorInfo take(AssetBundleRequest bundle);

    private IEnumerator attempt(AssetBundleRequest bundle)
    {
        var needs = new List<DependencyRequest>();
        bundle.IncrementLoadingCount();

        try
        {
            foreach (var step in open(bundle, needs))
            {
                yield return step;

                if (State != AssetRequestStates.Loading)
                {
                    yield break;
                }
            }

            if (!bundle.AssetBundle.Exists())
            {
                Status = bundle.Status.Failed ? bundle.Status : AssetBundleErrorCodes.ASSET_REQUEST_BUNDLE_NULL;
                bundleManager.HandleError(assetName.Name, Status);
            }
            else if (take(bundle) is { Failed: true } problem)
            {
                Status = problem;
            }
            else
            {
                State = AssetRequestStates.Loaded;
                LoadedAssetName = assetName;
                Progress = 1;
            }
        }
        finally
        {
            letGo(bundle, needs);
        }
    }

    private IEnumerator open(AssetBundleRequest bundle, List<DependencyRequest> needs)
    {
        foreach (var needed in bundleManager.GetDependenciesForAsset(assetName.RequestName) ?? [])
        {
            var need = new DependencyRequest(needed.name, needed, bundleManager);
            needs.Add(need);

            foreach (var step in need)
            {
                yield return step;
            }

            if (need.State == AssetRequestStates.Failed)
            {
                Log.Warning($"{assetName} is shown with stand-ins for what it needs from {needed.name}.");
            }
        }

        bundleManager.Load(bundle);

        while (!bundle.Loaded)
        {
            Progress = bundle.Progress;
            yield return null;
        }

        bundleManager.SetBundle(bundle);

        if (readAhead(bundle) is { } reading)
        {
            yield return reading;
        }
    }

    /// <summary>Without anything to count, bundles that were opened for this request alone would stay open for good.</summary>
    private void letGo(AssetBundleRequest bundle, List<DependencyRequest> needs)
    {
        bundle.DecrementLoadingCount();
        needs.ForEach(static need => need.Release());

        if (State != AssetRequestStates.Loaded)
        {
            bundleManager.CleanupAssetBundleRequestFailure(bundle);
            needs.ForEach(need => bundleManager.CleanupAssetBundleRequestFailure(need.Request));
        }
    }

    /// <summary>Whether the next attempt may have more luck, with a new copy of the bundle.</summary>
    private bool canTryAgain(AssetBundleRequest bundle) =>
        Status.Code switch
        {
            AssetBundleErrorCodes.BUNDLE_DOWNLOAD_DISK_FULL => false,

            // It has no more in it the next time. Only what shipped with the program may be another bundle than its name says.
            AssetBundleErrorCodes.BUNDLE_ASSET_MISSING_ERROR or AssetBundleErrorCodes.BUNDLE_ASSET_TYPE_ERROR when !bundle.IsPrecached => false,
            _ => bundleManager.Discard(bundle),
        };
}
