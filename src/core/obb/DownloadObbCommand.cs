/*
 * Repeats DownloadObbRepeatableCommandV2 on the same file until it succeeds or fails with a code
 * that IsFinal accepts. Between attempts it waits ever longer, and new progress shortens the waits
 * again. The callback hears of failures only from the threshold on, and gets ErrorInfo.NONE
 * whenever progress passes its highest mark.
 */
using System.Collections;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.core.obb;

/// <summary>Downloads the expansion file, in as many attempts as it takes.</summary>
/// <inheritdoc cref="AssertObbCommand"/>
public sealed class DownloadObbCommand(
    string url,
    string outPath,
    int retryThreshold = 0,
    Action<ErrorInfo>? retryCallback = null,
    CertificateValidator? remoteCallback = null,
    bool validateChecksum = false) : Command, IFailable
{
    private DownloadObbRepeatableCommandV2? internalCommand;

    public ErrorInfo Status { get; private set; }

    public bool Success => Status.Succeeded;

    /// <summary>From 0 to 1. It never goes back.</summary>
    public float Progress { get; private set; }

    public int AverageBytesReadPerSecond => internalCommand?.AverageBytesReadPerSecond ?? 0;

    protected override IEnumerator execute()
    {
        var pauses = ObbRetries.Pauses();

        for (var retries = 0; ;)
        {
            internalCommand = new DownloadObbRepeatableCommandV2(url, outPath, remoteCallback, validateChecksum);

            foreach (var step in internalCommand)
            {
                if (advance(internalCommand.DownloadProgress))
                {
                    // Fresh bytes show that the host answers, so the waits begin small again. The
                    // count of failures is not reset.
                    pauses = ObbRetries.Pauses();
                }

                yield return step;
            }

            Status = internalCommand.Status;
            retries += Success ? 0 : 1;

            // With a threshold of 5, failures one to four stay silent, and the fifth and later
            // ones are told. A final failure is told at once.
            if (retries >= retryThreshold || DownloadObbErrorCodes.IsFinal(Status))
            {
                retryCallback.Tell(Status);
            }

            if (Success || DownloadObbErrorCodes.IsFinal(Status))
            {
                // Zero can't exceed Progress, so a final failure changes nothing here and its
                // error stays visible.
                advance(Success ? 1 : 0);
                yield break;
            }

            yield return Pause.UnscaledSeconds(pauses.GetDelay());
        }
    }

    /// <summary>Whoever shows an error hears that it is over.</summary>
    private bool advance(float progress)
    {
        // A new attempt first reports 0. If 0.4 was reached before, only a value above 0.4 counts.
        if (progress <= Progress)
        {
            return false;
        }

        Progress = progress;
        retryCallback.Tell(ErrorInfo.NONE);
        return true;
    }
}
