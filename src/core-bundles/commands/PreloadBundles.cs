/*
 * Runs the whole update in a fixed order: manifest versions and the bundle listing together, then
 * the manifests one by one, then an analysis of usage times, the clean-up and the download. The
 * longer parts go through run, which leaves the current one in subtask so that giveUp can stop it.
 * Status is shared by all steps, and once it has failed the later ones are skipped. The manifests
 * list, filled by loadManifest, is what the analysis and the clean-up work from.
 */
using System.Collections;
using vrk.core.bundles.cache;
using vrk.core.data;
using vrk.core.errors;
using vrk.core.fileio;

namespace vrk.core.bundles.commands;

/// <summary>
/// Brings the content of this device up to date: learns from the manifests of all branches what there is, deletes what is old
/// and downloads what is missing of a category.
/// </summary>
/// <param name="config">Where the content comes from.</param>
/// <param name="branches">In the order in which they are installed.</param>
/// <param name="bundleListCategory">Empty for every bundle.</param>
/// <param name="prePreloadingAsyncValidator">Asked before the download.</param>
public sealed class PreloadBundles(
    IAssetBundleConfig config, IReadOnlyList<string> branches, string bundleListCategory, PrePreloadingValidator? prePreloadingAsyncValidator)
    : Command, IFailable, IHasProgress, IReceivesInterrupt
{
    /// <summary>The language that all content exists in.</summary>
    private const string standardLocale = "en_US";

    private const int markedPerFrame = 5;

    /// <summary>How much of the progress belongs to the clean-up, if there is one beside the download.</summary>
    private const float shareOfCleanup = 0.25f;

    private readonly List<AssetBundleManifest> manifests = [];
    private InterruptableCommand? subtask;
    private float percent;

    public PreloadBundleStates State { get; private set; }

    public ErrorInfo Status { get; private set; }

    public float GetPercent() => percent;

    public void Interrupted() => giveUp(CoreErrors.GENERIC_INTERRUPTION);

    protected override IEnumerator execute()
    {
        var manager = Finder.FindOrThrow<BundleManager>();
        var assets = AssetRequester.Find();
        manager.HandleBundleError += giveUp;

        try
        {
            assets.ResetBundleManager(config);

            BundleConfig[] places = [.. branches.Select(branch => BundleConfig.Of(manager, branch))];
            // Each entry answers for the place with the same index, which the loop over the
            // manifests relies on.
            LoadManifestVersion[] versions = [.. places.Select(static place => new LoadManifestVersion(place, BundleConfig.IsCR(place.Branch)))];
            var listing = new GetBundlesFromCategory(bundleListCategory);

            // At once, since each answer is some time on its way.
            foreach (var step in run(new ExecuteParallel([.. versions, listing])))
            {
                yield return step;
            }

            for (var i = 0; i < places.Length; i++)
            {
                foreach (var step in loadManifest(manager, places[i], versions[i]))
                {
                    yield return step;
                }

                if (Status.Failed)
                {
                    yield break;
                }
            }

            // The first place is used without a check, so there has to be at least one branch.
            var (folder, origin) = (Paths.AppDataPath(), places[0].Origin);
            Background.Run(() => ManifestCopy.ForgetOthers(folder, origin));

            var analysis = new AnalyzeBundleCacheDB(manifests);
            // A single step is enough, as the analysis never yields before its end. Its lists are
            // complete after this.
            analysis.MoveNext();
            forget(analysis.StaleBundles);

            // Leaves before the clean-up too, so without a download no bundle is deleted either.
            if (config.SkipDownload)
            {
                yield break;
            }

            // BundlesToLoad asks the manager whenever it is read, so it is read only now that the
            // manifests are installed.
            var download = new PreloadAssetBundles(listing.BundlesToLoad, assets, prePreloadingAsyncValidator);

            foreach (var step in run(cleanUpAndDownload(analysis.ExpiredCachedBundles, download)))
            {
                yield return step;
            }

            if (download.Status.Failed)
            {
                Status = download.Status;
            }

            if (Status.Succeeded)
            {
                // The three lists together are all bundles of the manifests. The expired ones are
                // among them because cleanUpAndDownload has removed their old timestamps.
                CommandUtil.Execute(new MarkBundlesAsUsedInCache(
                    [.. analysis.NewBundles, .. analysis.ValidCachedBundles, .. analysis.ExpiredCachedBundles], markedPerFrame));
            }
        }
        finally
        {
            manager.HandleBundleError -= giveUp;
        }
    }

    private static void forget(IReadOnlyCollection<string> bundles)
    {
        if (bundles.Count > 0)
        {
            BundleCache.RemoveUsageTimestamps(bundles);
        }
    }

    /// <summary>
    /// Status is set before the interruption, so that execute finds the failure as soon as its loop
    /// over the part ends.
    /// </summary>
    private void giveUp(ErrorInfo error)
    {
        Status = error;
        subtask?.Interrupt();
    }

    private InterruptableCommand run(IEnumerator part) => subtask = new InterruptableCommand(part);

    private IEnumerator loadManifest(BundleManager manager, BundleConfig place, LoadManifestVersion version)
    {
        // An error that giveUp has set in the meantime takes precedence over the one of the
        // version request.
        if (Status.Succeeded)
        {
            Status = version.Status;
        }

        if (Status.Failed)
        {
            yield break;
        }

        var isCR = BundleConfig.IsCR(place.Branch);
        var loading = new LoadManifest(place, version.ManifestInfo, manager, isCR);

        foreach (var step in watch(loading))
        {
            yield return step;
        }

        // A second try with the same version in the standard language. It is left out after an
        // interruption, and where the place has that language already, since it would only repeat
        // the request.
        if (Status.Succeeded && loading.Status.Failed && place.Locale != standardLocale)
        {
            place = place with { Locale = standardLocale };
            loading = new LoadManifest(place, place.getManifestInfo(isCR, version.ManifestInfo.Version), manager, isCR);

            foreach (var step in watch(loading))
            {
                yield return step;
            }
        }

        // A manifest from either try will do, so the first try's error is dropped if the second
        // succeeds. If both fail, the error of the last one is kept.
        if (loading.Manifest is { } manifest)
        {
            manifests.Add(manifest);
        }
        else if (Status.Succeeded)
        {
            Status = loading.Status;
        }
    }

    /// <summary>
    /// Mirrors the state of the loading command at each step, as callers see only this command's
    /// State and percent.
    /// </summary>
    private IEnumerator watch(LoadManifest loading)
    {
        foreach (var step in run(loading))
        {
            State = loading.State;
            percent = loading.Progress / 2;
            yield return step;
        }
    }

    /// <summary>First it turns out which bundles can stay. Then what is left of old ones goes while new ones come.</summary>
    private IEnumerator cleanUpAndDownload(IReadOnlyList<SerializedAssetBundleDescriptor> expired, PreloadAssetBundles download)
    {
        using var cleanup = new CleanupBundleCache(manifests, expired);
        using var ending = download;
        var cleaning = cleanup.MoveNext();

        // Lasts until expired and changed bundles are gone, or the clean-up has ended. While it is
        // still searching its State is neither of the two, and the State shown here stays as it
        // was.
        while (cleaning && cleanup.State != PreloadBundleStates.CleaningBundleCache)
        {
            if (cleanup.State == PreloadBundleStates.VerifyingBundleCache)
            {
                State = PreloadBundleStates.CleaningBundleCache;
            }

            percent = cleanup.Progress * shareOfCleanup;
            yield return null;
            cleaning = cleanup.MoveNext();
        }

        // Done only after the deletion: if the run ends sooner, the old timestamps remain and the
        // bundles count as expired again next time.
        forget([.. expired.Select(static bundle => bundle.CacheName)]);
        // If no stale bundles are left to delete, the clean-up is over by now and the download
        // gets the whole progress.
        var share = cleaning ? shareOfCleanup : 0;
        // The first step of the download looks up which bundles are missing. Taken any earlier, it
        // could still find those that the clean-up was about to delete.
        var downloading = download.MoveNext();

        while (downloading || cleaning)
        {
            State = downloading ? PreloadBundleStates.DownloadingBundles : PreloadBundleStates.CleaningBundleCache;
            // With a share of 0.25, a download at 0.5 and a clean-up at 0.8 give 0.375 + 0.2 =
            // 0.575.
            percent = download.GetPercent() * (1 - share) + cleanup.Progress * share;
            yield return null;
            // Each is stepped once per frame, and the check in front keeps one that has finished
            // from being stepped again while the other goes on.
            downloading = downloading && download.MoveNext();
            cleaning = cleaning && cleanup.MoveNext();
        }

        percent = 1;
    }
}
