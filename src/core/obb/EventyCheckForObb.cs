/*
 * Steps through the download command and reports each stage by an event instead of switching
 * objects itself. ObbBehaviour calls downloadObb, whose command gets retryCallback and
 * downloadingCallback to report failures and the start. When the command has succeeded, complete()
 * opens the file and loads the next scene. Nothing here starts a second run.
 */
using System.Collections;
using vrk.core.data;
using vrk.core.errors;

namespace vrk.core.obb;

/// <summary>Downloads the expansion file and raises events for what is going on. After a failure it takes a new start of the program.</summary>
public sealed class EventyCheckForObb : ObbBehaviour, IHasProgress
{
    private const int MAX_RETRY = 5;

    private float percent;
    /// <summary>
    /// Tells a real download from a file that needed none; only the former raises onStartRemount.
    /// </summary>
    private bool downloadStarted;

    [Authored]
    public SceneEvent onStartDownload { get; } = new();

    [Authored]
    public SceneEvent<float> onDownloadProgress { get; } = new();

    /// <summary>The download has come to its end, and the file is about to be opened.</summary>
    [Authored]
    public SceneEvent onStartRemount { get; } = new();

    [Authored]
    public SceneEvent onSuccess { get; } = new();

    [Authored]
    public SceneEvent<ErrorInfo> onError { get; } = new();

    /// <summary>The last outcome that was told.</summary>
    public ErrorInfo Status { get; private set; }

    public float GetPercent() => percent;

    protected override void downloadObb(string remoteUrl, string localPath) => StartTask(download(
        new AssertOrDownloadObbCommand(remoteUrl, localPath, MAX_RETRY, retryCallback, downloadingCallback)));

    private IEnumerator download(AssertOrDownloadObbCommand command)
    {
        foreach (var step in command)
        {
            monitorProgress(command);
            yield return step;
        }

        // Catches a change made after the last step, such as the final rise to 1.
        monitorProgress(command);

        if (!command.Succeeded)
        {
            // No event is raised here, since failures reach listeners through retryCallback.
            Log.Error("OBB download failed, not loading next scene");
            yield break;
        }

        if (downloadStarted)
        {
            onStartRemount.Invoke();
        }

        // By the time onSuccess is raised, complete() has already asked for the next scene.
        if (complete())
        {
            onSuccess.Invoke();
        }
        else
        {
            // The file couldn't be opened and has been deleted, which is reported like a wrong
            // checksum.
            retryCallback(DownloadObbErrorCodes.LOCAL_OBB_CHECKSUM_MISMATCH);
        }
    }

    private void monitorProgress(AssertOrDownloadObbCommand command)
    {
        // Readings of 0, 0, 0.25 and 0.25 raise one event, with 0.25, because percent starts at 0.
        if (command.GetPercent() is var now && now != percent)
        {
            percent = now;
            onDownloadProgress.Invoke(percent);
        }
    }

    private void downloadingCallback(bool downloading)
    {
        if (downloading)
        {
            Log.Info("Starting OBB Download");
            downloadStarted = true;
            onStartDownload.Invoke();
        }
    }

    private void retryCallback(ErrorInfo reason)
    {
        // Set for success as well, so an earlier error doesn't linger in Status. Only failures go
        // on to onError.
        Status = reason;

        if (reason.Failed)
        {
            Log.Error($"OBB Download Error Code: {reason.Code} {reason.Exception}");
            onError.Invoke(reason);
        }
    }
}
