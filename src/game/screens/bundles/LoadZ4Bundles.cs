using System.Collections;
using vantrel.preferences;
using vrk.core.bundles;
using vrk.core.bundles.cache;
using vrk.core.bundles.commands;
using vrk.core.data;
using vrk.core.errors;

namespace vantrel.bundles;

/// <summary>Brings the game's content up to date. After a failure another one can begin anew.</summary>
public sealed class LoadZ4Bundles : Command, IFailable, IHasProgress
{
    private readonly string bundleListCategory;
    private readonly PrePreloadingValidator? validateBundlesPrePreloadAsync;
    private PreloadBundles? preloadBundlesCmd;

    /// <param name="bundleListCategory">What the player needs now. Without a category that is everything.</param>
    /// <param name="validateBundlesPrePreloadAsync">Asked before the download.</param>
    public LoadZ4Bundles(string? bundleListCategory, PrePreloadingValidator? validateBundlesPrePreloadAsync = null)
    {
        this.validateBundlesPrePreloadAsync = validateBundlesPrePreloadAsync;
        this.bundleListCategory = ChooseCategory(bundleListCategory);
    }

    public ErrorInfo Status { get; private set; }

    /// <summary>Who has asked for everything once gets everything from then on.</summary>
    public static string ChooseCategory(string? wanted)
    {
        var hasDownloadedAll = Prefs.Instance.HasDownloadedAllBundles;

        if (string.IsNullOrEmpty(wanted))
        {
            hasDownloadedAll.Set(true);
        }

        return hasDownloadedAll ? "" : wanted!;
    }

    public float GetPercent() => preloadBundlesCmd?.GetPercent() ?? 0;

    public PreloadBundleStates GetState() => preloadBundlesCmd?.State ?? PreloadBundleStates.Initializing;

    protected override IEnumerator execute()
    {
        AssetRequester.Find().RenewAntiCacheMechanism();
        preloadBundlesCmd = new PreloadBundles(
            new KorrinZ4BundleConfig(), KorrinZ4BundleConfig.Branches, bundleListCategory, validateBundlesPrePreloadAsync);

        // Whatever goes wrong, such as a disk that can't be written to, the player must not be taken on without the content.
        var update = new ExceptionHandledCommand(preloadBundlesCmd);

        foreach (var step in update)
        {
            yield return step;
        }

        Status = update.Status;

        var manager = Finder.FindOrThrow<BundleManager>();
        Engine.Current.Drawing.ContentVersion = string.Join(',', manager.ManifestVersion);

        if (Status.Failed)
        {
            manager.SpinDownAndClean();
        }
    }
}
