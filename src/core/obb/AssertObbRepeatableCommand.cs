using System.Collections;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.core.obb;

/// <summary>Asks the host once whether the expansion file on this device is complete, and perhaps whether it is undamaged.</summary>
/// <param name="url">The file on the host.</param>
/// <param name="outPath">The file on this device.</param>
/// <param name="remoteCallback">Decides whether to trust the host, if that is not to follow the usual rules.</param>
/// <param name="validateChecksum">Whether to compare the file's digest as well, if the host knows it.</param>
public sealed class AssertObbRepeatableCommand(
    string url, string outPath, CertificateValidator? remoteCallback = null, bool validateChecksum = false) : Command, IFailable
{
    /// <summary>How long the host may take, in milliseconds.</summary>
    private const int TIMEOUT = 30000;

    private ValidateObbChecksum? validateChecksumCommand;
    private ErrorInfo? internalStatus;

    public ErrorInfo Status => internalStatus ?? throw new InvalidOperationException("Command must be finished before checking status");

    public bool Success => internalStatus is { Succeeded: true };

    /// <summary>From 0 to 1.</summary>
    public float Progress => validateChecksumCommand?.Progress ?? (Completed ? 1 : 0);

    protected override IEnumerator execute()
    {
        var file = new FileInfo(outPath);
        var localFileLength = file.Exists ? file.Length : 0;
        Log.Info($"Assert OBB Length {outPath} {localFileLength}");

        if (localFileLength == 0)
        {
            internalStatus = AssertObbErrorCodes.LOCAL_OBB_DOES_NOT_EXIST;
            yield break;
        }

        using var own = remoteCallback is null ? null : WebClients.Make(remoteCallback);
        using var end = new CancellationTokenSource(TIMEOUT);
        var (client, token) = (own ?? WebClients.Standard, end.Token);
        S3Response response;

        try
        {
            var asking = Task.Run(() => getContentLength(client, token), CancellationToken.None);

            while (!asking.IsCompleted)
            {
                yield return null;
            }

            (var status, response) = asking.FinishedResult();

            if (status.Failed)
            {
                internalStatus = status;
                yield break;
            }
        }
        finally
        {
            end.Cancel();
        }

        if (localFileLength != response.ContentLength)
        {
            internalStatus = refuse(localFileLength < response.ContentLength);
            yield break;
        }

        if (validateChecksum)
        {
            validateChecksumCommand = new ValidateObbChecksum(response.S3Attributes, outPath);

            foreach (var step in validateChecksumCommand)
            {
                yield return step;
            }
        }

        internalStatus = validateChecksumCommand?.Status ?? ErrorInfo.NONE;
    }

    /// <summary>Only the headers are read.</summary>
    private async Task<(ErrorInfo Status, S3Response Response)> getContentLength(HttpClient client, CancellationToken end)
    {
        try
        {
            using var answer = await client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, end).ConfigureAwait(false);

            if (!answer.IsSuccessStatusCode)
            {
                return (AssertObbErrorCodes.Get_HEADER_ERROR((int)answer.StatusCode), default);
            }

            var length = answer.Content.Headers.ContentLength ?? throw new InvalidDataException($"The length of {url} is not known.");
            return (ErrorInfo.NONE, new S3Response(
                length, answer.Headers.TryGetValues(ObbRetries.DigestHeader, out var attributes) ? [.. attributes] : null));
        }
        catch (Exception failure)
        {
            return (new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure }, default);
        }
    }

    private ErrorInfo refuse(bool isPartial)
    {
        if (isPartial)
        {
            return AssertObbErrorCodes.LOCAL_OBB_PARTIAL_DOWNLOAD;
        }

        File.Delete(outPath);
        return AssertObbErrorCodes.LOCAL_OBB_TOO_LARGE;
    }

    /// <param name="ContentLength">How long the file on the host is.</param>
    /// <param name="S3Attributes">What the host has noted of it; null for nothing.</param>
    public readonly record struct S3Response(long ContentLength, string[]? S3Attributes);
}
