using System.Collections;
using vantrel.analytics;
using vantrel.bundles;
using vantrel.login;
using vantrel.preferences;
using vrk.core.application;
using vrk.core.bundles;
using vrk.core.bundles.cache;
using vrk.core.data;
using vrk.core.errors;
using vrk.engine.drawing;

namespace vantrel.start;

/// <summary>
/// Shows how far a download is, and asks before it fills the disk or may cost something. If something can't be had it says so, and tries again when the
/// player asks for it.
/// </summary>
public sealed class DownloadScreen : Component
{
    private const string LOC_INITIALIZING = "bundleloader.initializing";
    private const string LOC_DOWNLOADING = "bundleloader.downloading";
    private const string LOC_VERIFYING = "bundleloader.verifying";
    private const string LOC_WARNING_EXCEEDING_CARRIER_DATA_LIMIT = "bundleloader.warning.desc.ExceedingCarrierDataLimit";
    private const string LOC_WARNING_LOW_DISK_SPACE_BUFFER = "bundleloader.warning.desc.LowDiskSpaceBuffer";
    private const string LOC_ERROR_TITLE = "bundleloader.error.title";
    private const string LOC_LOST_TITLE = "dialog.error.title";
    private const string LOC_ERROR_NETWORK = "bundleloader.error.desc.network";
    private const string LOC_ERROR_DISK = "bundleloader.error.desc.disk";
    private const string LOC_ERROR_GENERAL = "bundleloader.error.desc.general";
    private const string LOC_ERROR_DEFERRED = "bundleloader.warning.desc.LoadingDeferredUntilLater";

    [Authored]
    private SceneObject errorDialog = null!;

    [Authored]
    private Text errorTitleText = null!;

    [Authored]
    private Text errorBodyText = null!;

    /// <summary>Asks whether the download may begin.</summary>
    [Authored]
    private SceneObject warningDialog = null!;

    [Authored]
    private Text warningBodyText = null!;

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

    private TaskCompletionSource? answer;

    /// <summary>Runs a download, and another one whenever the player wants to try again, until one succeeds.</summary>
    /// <param name="make">Makes the command. Its result counts, and it may tell how far it is.</param>
    /// <param name="context">Which download it is, for reports.</param>
    public IEnumerator Download<T>(Func<T> make, string context)
        where T : Command, IFailable, IHasProgress
    {
        var unused = Finder.FindOrThrow<BundleManager>().LRUBundleCache;

        while (true)
        {
            // What is about to be replaced must not stay open.
            unused.ChangeCapacity(0);
            var command = make();
            CommandUtil.Execute(command.WithBundleLoadingAnalytics(context));

            while (!command.Completed)
            {
                show(command is LoadZ4Bundles update ? getCurrentStateLocKey(update.GetState()) : LOC_DOWNLOADING, command.GetPercent());
                yield return null;
            }

            unused.ChangeCapacity(VtrBundlesUtil.RecommendedLRUCacheSize);

            if (command.Status.Succeeded)
            {
                yield break;
            }

            Log.Warning($"Bundles preload failed: {command.Status}");
            showError(command.Status);

            while (errorDialog.ActiveSelf)
            {
                yield return null;
            }
        }
    }

    /// <summary>The player wants another attempt. Of two presses at once the second finds it begun.</summary>
    public void Retry() => errorDialog.SetActive(false);

    /// <summary>The player doesn't mind that little room will be left.</summary>
    public void ProceedThroughWarnign()
    {
        warningDialog.SetActive(false);
        answer?.TrySetResult();
    }

    /// <summary>The player comes back later, perhaps with more room or a better connection.</summary>
    public void DeferLoadingUntilLater() => Finder.FindOrThrow<ExitApplicationControl>().RequestQuit();

    /// <summary>Lets a download begin if there is room for it, and asks the player if that will be nearly all.</summary>
    public async Task<ErrorInfo> ValidateBundles(IReadOnlyCollection<AssetBundleDescriptor> bundles, long size)
    {
        var needed = VtrBundlesUtil.ConvertBytesToMB(size);

        if (needed >= 1 && VtrBundlesUtil.ShouldShowCarrierWarning)
        {
            await warn(L.LT(LOC_WARNING_EXCEEDING_CARRIER_DATA_LIMIT, needed));
        }

        if (needed < 1 || VtrBundlesUtil.GetFreeDiskSpaceForBundlesInMB() is not { } free)
        {
            return ErrorInfo.NONE;
        }

        var prefs = Prefs.Instance;

        if (free < needed && prefs.RequireSufficientDiskSpaceForPreload.Get().Get())
        {
            return AssetBundleErrorCodes.BUNDLE_DOWNLOAD_DISK_FULL;
        }

        if (free - needed < prefs.WarnIfFreeDiskSpaceBufferUnderMB.Get().Get())
        {
            await warn(L.LT(LOC_WARNING_LOW_DISK_SPACE_BUFFER));
        }

        return ErrorInfo.NONE;
    }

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

    /// <summary>Waits until the player wants the download all the same.</summary>
    private Task warn(string text)
    {
        warningBodyText.Value = text;
        answer = new TaskCompletionSource();
        warningDialog.SetActive(true);
        return answer.Task;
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

    private void show(string state, float percent)
    {
        stateText.Key = state;
        progress.SetActive(state != LOC_INITIALIZING);
        waiting.SetActive(!progress.ActiveSelf);
        progressFill.Fill = percent;
        progressText.Value = percent.ToString("P2", TextLocalization.CurrentCultureInfo);
    }
}
