/*
 * Works out which bundles and dependencies are missing, asks the validator, and then keeps a
 * limited number of requests running. In each frame execute fills free places from the queue and
 * advance steps the requests, takes out finished ones and renews percent. The first failed Status
 * ends the loop, whether it came from the validator or from a request.
 */
using System.Collections;
using vrk.core.data;
using vrk.core.errors;

namespace vrk.core.bundles.commands;

/// <summary>Gets to decide, before bundles are downloaded, whether that may begin.</summary>
/// <param name="bundles">What would be downloaded.</param>
/// <param name="size">How much that is, in bytes.</param>
/// <returns>Why it may not.</returns>
public delegate Task<ErrorInfo> PrePreloadingValidator(IReadOnlyCollection<AssetBundleDescriptor> bundles, long size);

/// <summary>Downloads bundles, with all that they need and this device lacks, a few at once.</summary>
public sealed class PreloadAssetBundles(
    IReadOnlyList<AssetBundleDescriptor> bundles, AssetRequester assets, PrePreloadingValidator? prePreloadingAsyncValidator)
    : Command, IFailable, IHasProgress
{
    private readonly BundleManager manager = Finder.FindOrThrow<BundleManager>();
    private readonly List<BundleRequest> runningRequests = [];
    private long total;
    private long downloaded;
    private float percent;

    public ErrorInfo Status { get; private set; }

    public float GetPercent() => percent;

    protected override IEnumerator execute()
    {
        // Dependencies are put before the bundles that need them. A bundle may be both, or be
        // needed by several, and Distinct keeps it from being downloaded and counted twice.
        var needed = manager.GetDependenciesForBundles(bundles).Concat(bundles).Distinct();
        var waiting = new Queue<AssetBundleDescriptor>(manager.RemoveDownloadedBundles(needed)!);
        total = manager.GetSizeOfBundles(waiting);

        if (prePreloadingAsyncValidator is not null)
        {
            var validating = prePreloadingAsyncValidator(waiting, total);

            while (!validating.IsCompleted)
            {
                yield return null;
            }

            Status = validating.FinishedResult();
        }

        try
        {
            while (Status.Succeeded && waiting.Count + runningRequests.Count > 0)
            {
                while (waiting.Count > 0 && runningRequests.Count < manager.MaxConcurrentRequests)
                {
                    runningRequests.Add(assets.GetManual(waiting.Dequeue()));
                }

                advance();
                yield return null;
            }
        }
        finally
        {
            // Empty after a full success, since advance has removed what was finished. After a
            // failure or an early end, what is still running is stopped here.
            foreach (var request in runningRequests)
            {
                request.Cancel();
                request.Dispose();
            }
        }

        if (Status.Succeeded)
        {
            percent = 1;
        }
    }

    private void advance()
    {
        // Goes backwards so that RemoveAt doesn't shift requests yet to be visited. It stops at a
        // failure, because the next finished request would overwrite Status.
        for (var i = runningRequests.Count - 1; i >= 0 && Status.Succeeded; i--)
        {
            var request = runningRequests[i];

            if (!request.MoveNext())
            {
                runningRequests.RemoveAt(i);
                downloaded += request.GetBytes();
                Status = request.Status;
            }
        }

        var done = downloaded;

        foreach (var request in runningRequests)
        {
            // Running requests count in part. With a total of 1000 bytes, 400 finished and a
            // request of 200 at one half, done is 500 and percent 0.5.
            done += (long)(Math.Clamp(request.GetPercent(), 0, 1) * request.GetBytes());
        }

        percent = total == 0 ? 0 : Math.Clamp(done / (float)total, 0, 1);
    }
}
