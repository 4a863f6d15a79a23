using System.Collections;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.core.obb;

/// <summary>Finds out whether the expansion file on this device is complete, however long the host can't be reached.</summary>
/// <param name="url">The file on the host.</param>
/// <param name="outPath">The file on this device.</param>
/// <param name="retryThreshold">After so many failures in a row every outcome is told.</param>
/// <param name="retryCallback">Hears of these, so that the player does.</param>
/// <param name="remoteCallback">Decides whether to trust the host, if that is not to follow the usual rules.</param>
/// <param name="validateChecksum">Whether to compare the file's digest as well, if the host knows it.</param>
public sealed class AssertObbCommand(
    string url,
    string outPath,
    int retryThreshold = 0,
    Action<ErrorInfo>? retryCallback = null,
    CertificateValidator? remoteCallback = null,
    bool validateChecksum = false) : Command, IFailable
{
    public ErrorInfo Status { get; private set; }

    public bool Success => Status.Succeeded;

    protected override IEnumerator execute()
    {
        var pauses = ObbRetries.Pauses();

        for (var retries = 0; ;)
        {
            var attempt = new AssertObbRepeatableCommand(url, outPath, remoteCallback, validateChecksum);

            foreach (var step in attempt)
            {
                yield return step;
            }

            Status = attempt.Status;
            var isFinal = Success || AssertObbErrorCodes.Is_Terminal_Error(Status);

            if (!isFinal)
            {
                retries++;
                Log.Info($"OBB Assert Retry {retries}: {Status}");
            }

            if (retries >= retryThreshold)
            {
                retryCallback.Tell(Status);
            }

            if (isFinal)
            {
                yield break;
            }

            yield return Pause.UnscaledSeconds(pauses.GetDelay());
        }
    }
}
