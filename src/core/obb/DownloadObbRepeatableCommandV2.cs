/*
 * Makes one request for the bytes that the local file lacks and has ObbDownloadHandler append
 * them. The length of the file is the only record of how far earlier attempts came, so it is read
 * anew each time. Afterwards judge translates the result of the request into the codes by which
 * DownloadObbCommand decides about another attempt. If asked to, it then checks the whole file
 * against the host's digest, where a mismatch replaces the successful status.
 */
using System.Collections;
using System.Net;
using System.Net.Http.Headers;
using System.Net.NetworkInformation;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.core.obb;

/// <summary>Tries once to download what is missing of the expansion file. However far it comes, the next attempt goes on from there.</summary>
/// <inheritdoc cref="AssertObbRepeatableCommand"/>
public sealed class DownloadObbRepeatableCommandV2(
    string url, string outPath, CertificateValidator? remoteCallback = null, bool validateChecksum = false) : Command, IFailable
{
    /// <summary>
    /// Null until the file is open, so DownloadProgress is 0 until then.
    /// </summary>
    private VrkWebRequestCommand? webCommand;
    private ValidateObbChecksum? validateCommand;

    public ErrorInfo Status { get; private set; } = DownloadObbErrorCodes.DOWNLOAD_INCOMPLETE;

    public bool Success => Status.Succeeded;

    /// <summary>From 0 to 1, with what was there before.</summary>
    public float DownloadProgress => webCommand?.DownloadProgress ?? 0;

    /// <summary>From 0 to 1.</summary>
    public float VerifyProgress => validateCommand?.Progress ?? 0;

    /// <summary>Whether all of it has come and is being compared.</summary>
    public bool Verifying => validateCommand is not null;

    public int AverageBytesReadPerSecond => webCommand is { Completed: false } ? webCommand.AverageDownloadRate : 0;

    protected override IEnumerator execute()
    {
        Status = openFile(out var file);

        // Without a file, Status already holds the reason from openFile. Otherwise it reads
        // DOWNLOAD_INCOMPLETE until the request is judged.
        if (file is null)
        {
            yield break;
        }

        using (file)
        {
            // A file of 1000 bytes asks for "bytes=1000-". An empty one sends no range and gets
            // the whole file.
            webCommand = new VrkWebRequestCommand(
                url,
                downloadHandler: new ObbDownloadHandler(file),
                requestInitializer: request => request.Headers.Range = file.Length > 0 ? new RangeHeaderValue(file.Length, null) : null,
                certificateHandler: remoteCallback);

            foreach (var step in webCommand)
            {
                yield return step;
            }

            if (webCommand.Response.Code == (int)HttpStatusCode.RequestedRangeNotSatisfiable)
            {
                // The host has nothing that could follow, so what is there isn't the beginning of its file.
                file.SetLength(0);
            }
        }

        // The file is closed by now, which the check below needs: ValidateObbChecksum opens it
        // with FileShare.Read, and that conflicts with an open writer.
        Status = judge(webCommand.Status, webCommand.Response.Code);

        if (Success && validateChecksum)
        {
            // Without the header the argument is null, and the file counts as good.
            validateCommand = new ValidateObbChecksum(
                webCommand.Response.Headers.TryGetValue(ObbRetries.DigestHeader, out var attributes) ? [attributes] : null, outPath);

            foreach (var step in validateCommand)
            {
                yield return step;
            }

            Status = validateCommand.Status;
        }
    }

    /// <summary>
    /// An HTTP 503 becomes 1000503 and is tried again, while 403 becomes 1000403, which is
    /// REMOTE_OBB_DOES_NOT_EXIST and final. A network error after an answer means a broken
    /// transfer, so that case stands before the question whether there is a network at all. Success
    /// and other codes pass unchanged.
    /// </summary>
    private static ErrorInfo judge(ErrorInfo error, int responseCode) => error.Code switch
    {
        VrkWebRequestCommand.ErrorCodes.HttpError => DownloadObbErrorCodes.Get_DOWNLOAD_ERROR(responseCode),
        VrkWebRequestCommand.ErrorCodes.NetworkError when responseCode != 0 => error with { Code = DownloadObbErrorCodes.DOWNLOAD_INCOMPLETE },
        VrkWebRequestCommand.ErrorCodes.NetworkError when !NetworkInterface.GetIsNetworkAvailable() =>
            error with { Code = DownloadObbErrorCodes.NO_INTERNET_CONNECTION },
        CoreErrors.UNEXPECTED_EXCEPTION => error with
        {
            Code = ExceptionUtil.IsOutOfDiskError(error.Exception)
                ? DownloadObbErrorCodes.STORAGE_INSUFFICIENT
                : DownloadObbErrorCodes.DOWNLOAD_INCOMPLETE,
        },
        _ => error,
    };

    private ErrorInfo openFile(out FileStream? file)
    {
        file = null;

        try
        {
            // OpenOrCreate keeps the bytes of earlier attempts. Without a buffer, each write goes
            // straight to the system, so a full disk shows there and not on closing.
            file = new FileStream(outPath, FileMode.OpenOrCreate, FileAccess.Write, FileShare.Read, bufferSize: 0);
            return DownloadObbErrorCodes.DOWNLOAD_INCOMPLETE;
        }
        catch (DirectoryNotFoundException)
        {
            // This exception is an IOException too, so its handler must stand first. Its code is
            // final, while the one below allows another attempt.
            return DownloadObbErrorCodes.EXTERNAL_STORAGE_NOT_AVAILABLE;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure };
        }
    }
}
