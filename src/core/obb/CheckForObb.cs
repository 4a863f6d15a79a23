/*
 * Runs the download as a task and turns its outcome into objects that are switched on or off.
 * ObbBehaviour calls downloadObb, which builds a command and lets downloadOrProceed step through
 * it; success leads to complete(), which opens the file and loads the next scene. A failure is
 * shown by IsError and waits for Retry, except a checksum mismatch, which restarts at once without
 * the local file.
 */
using System.Collections;
using vrk.core.data;
using vrk.core.errors;
using vrk.engine.drawing;

namespace vrk.core.obb;

/// <summary>Downloads the expansion file, shows objects for what is going on, and tries again when the player asks for it.</summary>
public sealed class CheckForObb : ObbBehaviour, IHasProgress
{
    private const int maxRetry = 5;

    /// <summary>Shows how much is there; may be missing.</summary>
    [Authored]
    private Text? progressLabel;

    [Authored]
    private List<SceneObject> shownWhileDownloading = [];

    [Authored]
    private List<SceneObject> shownWhileNotDownloading = [];

    [Authored]
    private List<SceneObject> showOnError = [];

    /// <summary>For every error but a full disk.</summary>
    [Authored]
    private List<SceneObject> showOnNetworkError = [];

    [Authored]
    private List<SceneObject> showOnStorageError = [];

    /// <summary>
    /// Null until downloadObb runs, so GetPercent gives 0 before that. Each retry replaces it.
    /// </summary>
    private AssertOrDownloadObbCommand? command;
    /// <summary>
    /// True only from a failed end until the next Retry, so a second call during a running attempt
    /// is refused.
    /// </summary>
    private bool readyForRetry;

    public ErrorInfo ErrorReason { get; private set; }

    public float GetPercent() => command?.GetPercent() ?? 0;

    /// <summary>Starts again after a failure.</summary>
    /// <param name="deleteLocalFile">Whether what has come so far is worth nothing.</param>
    public void Retry(bool deleteLocalFile)
    {
        if (command is not { Completed: true } || !readyForRetry)
        {
            Log.Error($"Retry called in invalid state. Previous completed = {command is { Completed: true }}, readyForRetry = {readyForRetry}");
            return;
        }

        readyForRetry = false;
        // The finished command is handed to its successor, so the field must still hold it here.
        command = new AssertOrDownloadObbCommand(command, deleteLocalFile);
        StartTask(downloadOrProceed(command));
    }

    protected override void downloadObb(string remoteUrl, string localPath)
    {
        command = new AssertOrDownloadObbCommand(remoteUrl, localPath, maxRetry, IsError, IsDownloading);
        StartTask(downloadOrProceed(command));
    }

    protected override void OnFrame()
    {
        if (progressLabel.Exists() && command is not null)
        {
            progressLabel.Value = GetPercent().ToString("P0", TextLocalization.CurrentCultureInfo);
        }
    }

    private static void show(List<SceneObject> objects, bool shown)
    {
        foreach (var shownObject in objects)
        {
            shownObject.SetActive(shown);
        }
    }

    private IEnumerator downloadOrProceed(AssertOrDownloadObbCommand running)
    {
        foreach (var step in running)
        {
            yield return step;
        }

        // complete() deletes a file that it can't open, so it must not run before the command has
        // succeeded.
        if (running.Succeeded && complete())
        {
            yield break;
        }

        // Has to come before the call of Retry below, which otherwise would refuse.
        readyForRetry = true;

        // Success here means that complete() returned false. The damaged file is gone already, and
        // the player decides about another try.
        if (running.Succeeded)
        {
            IsError(DownloadObbErrorCodes.LOCAL_OBB_CHECKSUM_MISMATCH);
        }
        else if (running.Status.Code == DownloadObbErrorCodes.LOCAL_OBB_CHECKSUM_MISMATCH)
        {
            Retry(deleteLocalFile: true);
        }
        else
        {
            IsError(running.Status);
        }
    }

    private void IsDownloading(bool downloading)
    {
        show(shownWhileDownloading, downloading);
        show(shownWhileNotDownloading, !downloading);
    }

    /// <summary>Success hides what an error has shown.</summary>
    private void IsError(ErrorInfo reason)
    {
        ErrorReason = reason;
        // With STORAGE_INSUFFICIENT the general and the storage objects appear; with any other
        // failure, the general and the network ones.
        var isFull = reason.Code == DownloadObbErrorCodes.STORAGE_INSUFFICIENT;
        show(showOnError, reason.Failed);
        show(showOnNetworkError, reason.Failed && !isFull);
        show(showOnStorageError, isFull);
    }
}
