using System.Collections;
using vrk.core.data;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.core.obb;

/// <summary>Sees to it that the whole expansion file is on this device, and no older one.</summary>
public sealed class AssertOrDownloadObbCommand : Command, IFailable, IHasProgress
{
    private readonly string url;
    private readonly string outPath;
    private readonly int retryThreshold;
    private readonly Action<ErrorInfo>? retryCallback;
    private readonly Action<bool>? downloadingCallback;
    private readonly CertificateValidator? remoteCallback;
    private readonly bool validateChecksum;
    private DownloadObbCommand? internalDownloadCommand;
    private ErrorInfo? internalStatus;

    /// <param name="url">The file on the host.</param>
    /// <param name="outPath">The file on this device.</param>
    /// <param name="retryThreshold">After so many failures in a row every outcome is told.</param>
    /// <param name="retryCallback">Hears of these, so that the player does.</param>
    /// <param name="downloadingCallback">Hears whether the file is being downloaded.</param>
    /// <param name="remoteCallback">Decides whether to trust the host, if that is not to follow the usual rules.</param>
    /// <param name="validateChecksum">Whether to compare the file's digest as well, if the host knows it.</param>
    public AssertOrDownloadObbCommand(
        string url,
        string outPath,
        int retryThreshold = 0,
        Action<ErrorInfo>? retryCallback = null,
        Action<bool>? downloadingCallback = null,
        CertificateValidator? remoteCallback = null,
        bool validateChecksum = false)
    {
        this.url = url;
        this.outPath = outPath;
        this.retryThreshold = retryThreshold;
        this.retryCallback = retryCallback;
        this.downloadingCallback = downloadingCallback;
        this.remoteCallback = remoteCallback;
        this.validateChecksum = validateChecksum;
    }

    /// <summary>The same once more.</summary>
    public AssertOrDownloadObbCommand(AssertOrDownloadObbCommand other, bool deleteLocalFile)
        : this(
            other.url,
            other.outPath,
            other.retryThreshold,
            other.retryCallback,
            other.downloadingCallback,
            other.remoteCallback,
            other.validateChecksum)
    {
        if (deleteLocalFile)
        {
            File.Delete(outPath);
        }
    }

    public bool Succeeded => internalStatus is { Succeeded: true };

    public ErrorInfo Status => internalStatus ?? throw new InvalidOperationException("Command must be finished before checking status");

    public float Progress => internalDownloadCommand?.Progress ?? (Succeeded ? 1 : 0);

    public int GetAverageBytesReadPerSecond => internalDownloadCommand?.AverageBytesReadPerSecond ?? 0;

    public float GetPercent() => Progress;

    protected override IEnumerator execute()
    {
        downloadingCallback.Tell(false);
        Obb.DeleteOldObb(outPath);
        var check = new AssertObbCommand(url, outPath, retryThreshold, retryCallback, remoteCallback, validateChecksum);

        foreach (var step in check)
        {
            yield return step;
        }

        Log.Info($"OBB Assert Completed {check.Status}");

        if (check.Success)
        {
            internalStatus = check.Status;
            yield break;
        }

        if (check.Status.Code == DownloadObbErrorCodes.LOCAL_OBB_CHECKSUM_MISMATCH)
        {
            // There is nothing to go on from in a damaged file.
            File.Delete(outPath);
        }

        internalDownloadCommand = new DownloadObbCommand(url, outPath, retryThreshold, retryCallback, remoteCallback, validateChecksum);
        downloadingCallback.Tell(true);

        foreach (var step in internalDownloadCommand)
        {
            yield return step;
        }

        internalStatus = internalDownloadCommand.Status;
    }
}
