using System.Collections;
using vantrel.bundles;
using vantrel.login;
using vantrel.navigation;
using vrk.core.bundles;
using vrk.core.bundles.cache;
using vrk.core.bundles.caching;
using vrk.core.commands;
using vrk.core.errors;
using vrk.core.services;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.start;

/// <summary>
/// Brings the content that the player needs at first up to date, shows how far that is, and goes on to the game. If something
/// can't be had it says so, and tries again when the player asks for it.
/// </summary>
public sealed class BootLoader : Component
{
    private const string LOC_INITIALIZING = "bundleloader.initializing";
    private const string LOC_DOWNLOADING = "bundleloader.downloading";
    private const string LOC_VERIFYING = "bundleloader.verifying";
    private const string LOC_ERROR_TITLE = "bundleloader.error.title";
    private const string LOC_LOST_TITLE = "dialog.error.title";
    private const string LOC_ERROR_NETWORK = "bundleloader.error.desc.network";
    private const string LOC_ERROR_DISK = "bundleloader.error.desc.disk";
    private const string LOC_ERROR_GENERAL = "bundleloader.error.desc.general";
    private const string LOC_ERROR_DEFERRED = "bundleloader.warning.desc.LoadingDeferredUntilLater";
    private const string InitialBundleCategoryName = "login1v39";

    [Authored]
    private SceneObject errorDialog = null!;

    [Authored]
    private Text errorTitleText = null!;

    [Authored]
    private Text errorBodyText = null!;

    /// <summary>What is going on.</summary>
    [Authored]
    private Text stateText = null!;

    /// <summary>The bar with the text beside it, which show while there is something to wait for.</summary>
    [Authored]
    private SceneObject progress = null!;

    /// <summary>Shows in its place as long as nobody knows how long it will take.</summary>
    [Authored]
    private SceneObject waiting = null!;

    [Authored]
    private Text progressText = null!;

    [Authored]
    private Panel progressFill = null!;

    private LoadZ4Bundles? command;

    public void Retry()
    {
        if (command is not { Completed: true })
        {
            Log.Error($"Retry called in invalid state. Previous completed = {command is { Completed: true }}, readyForRetry = {errorDialog.ActiveSelf}");
            return;
        }

        errorDialog.SetActive(false);
        StartTask(load());
    }

    protected override void OnStarted() => StartTask(start());

    private static string getCurrentStateLocKey(PreloadBundleStates state) => state switch
    {
        PreloadBundleStates.CleaningBundleCache => LOC_VERIFYING,
        PreloadBundleStates.DownloadingBundles => LOC_DOWNLOADING,
        _ => LOC_INITIALIZING,
    };

    private static string explain(ErrorInfo error) => error.Code switch
    {
        AssetBundleErrorCodes.MANIFEST_VERSION_DOWNLOAD_NO_RESPONSE
            or AssetBundleErrorCodes.MANIFEST_DOWNLOAD_NO_RESPONSE
            or AssetBundleErrorCodes.BUNDLE_DOWNLOAD_NO_RESPONSE
            or AssetBundleErrorCodes.BUNDLE_DOWNLOAD_UNKNOWN_ERROR => LOC_ERROR_NETWORK,
        AssetBundleErrorCodes.BUNDLE_DOWNLOAD_DISK_FULL => LOC_ERROR_DISK,
        AssetBundleErrorCodes.BUNDLE_DOWNLOAD_DEFERRED => LOC_ERROR_DEFERRED,
        _ => LOC_ERROR_GENERAL,
    };

    private IEnumerator start()
    {
        yield return new InitKorrinSettings();
        yield return new InitCoreSystems();
        yield return load();
    }

    private IEnumerator load()
    {
        // What is about to be replaced must not stay open.
        var unused = Finder.FindOrThrow<BundleManager>().LRUBundleCache;
        unused.ChangeCapacity(0);
        command = new LoadZ4Bundles(InitialBundleCategoryName);
        CommandUtil.Execute(command);

        while (!command.Completed)
        {
            show(command.GetState(), command.GetPercent());
            yield return null;
        }

        if (command.Status.Succeeded)
        {
            unused.ChangeCapacity(VtrBundlesUtil.RecommendedLRUCacheSize);
            Engine.Current.Scenes.Load(nameof(VtrScenes.Main));

            // The game makes the input anew, from what may just have been downloaded.
            Destruction.Destroy(EventSystem.Current.Exists() ? EventSystem.Current.Object : null);
        }
        else
        {
            Log.Warning($"Bundles preload failed: {command.Status}");
            showError(command.Status);
        }
    }

    /// <summary>To a player whose session has just ended, that is the news.</summary>
    private void showError(ErrorInfo error)
    {
        var lost = SessionMonitor.DisconnectError;
        SessionMonitor.Reset();
        errorTitleText.Key = lost.Length > 0 ? LOC_LOST_TITLE : LOC_ERROR_TITLE;
        errorBodyText.Key = lost.Length > 0 ? lost : explain(error);
        errorDialog.SetActive(true);
        waiting.SetActive(false);
        stateText.Key = "";
    }

    private void show(PreloadBundleStates state, float percent)
    {
        stateText.Key = getCurrentStateLocKey(state);
        progress.SetActive(stateText.Key != LOC_INITIALIZING);
        waiting.SetActive(!progress.ActiveSelf);
        progressFill.Fill = percent;
        progressText.Value = percent.ToString("P2", TextLocalization.CurrentCultureInfo);
    }
}
