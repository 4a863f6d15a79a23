/*
 * Lists the bundles of a category and then downloads the missing ones through PreloadAssetBundles.
 * Errors arrive in two ways: giveUp takes them from the manager's event or an interruption, and
 * execute copies the download's own Status once it has ended. Either way Status holds the result,
 * and percent follows the download.
 */
using System.Collections;
using vrk.core.data;
using vrk.core.errors;

namespace vrk.core.bundles.commands;

/// <summary>Downloads what is missing of a category, by the manifests that are installed. The first bundle that fails ends it.</summary>
public sealed class BlockingBundleLoad(string bundleListCategory, PrePreloadingValidator? prePreloadingAsyncValidator, bool skipDownload)
    : Command, IFailable, IHasProgress, IReceivesInterrupt
{
    private InterruptableCommand? subtask;
    private float percent;

    public ErrorInfo Status { get; private set; }

    public float GetPercent() => percent;

    public void onError(ErrorInfo error) => Status = error;

    public void Interrupted() => giveUp(CoreErrors.GENERIC_INTERRUPTION);

    protected override IEnumerator execute()
    {
        var events = EventDispatcher.Instance;

        if (events.Exists())
        {
            events.Cleanup();
        }

        var manager = Finder.FindOrThrow<BundleManager>();
        var assets = AssetRequester.Find();
        manager.HandleBundleError += giveUp;

        try
        {
            var listing = new GetBundlesFromCategory(bundleListCategory);

            foreach (var step in listing)
            {
                yield return step;
            }

            if (!skipDownload && Status.Succeeded)
            {
                var download = new PreloadAssetBundles(listing.BundlesToLoad, assets, prePreloadingAsyncValidator);

                foreach (var step in subtask = new InterruptableCommand(download))
                {
                    percent = download.GetPercent();
                    yield return step;
                }

                // Copied only on failure, so that a success here can't wipe out an error that
                // giveUp has set meanwhile.
                if (download.Status.Failed)
                {
                    Status = download.Status;
                }
            }

            if (Status.Succeeded)
            {
                percent = 1;
            }
        }
        finally
        {
            manager.HandleBundleError -= giveUp;
        }
    }

    private void giveUp(ErrorInfo error)
    {
        // While the listing runs, subtask is still null and nothing is interrupted. The failed
        // Status alone then keeps the download from starting.
        Status = error;
        subtask?.Interrupt();
    }
}
