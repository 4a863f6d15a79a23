using System.Collections;
using System.Net;
using System.Net.Http.Headers;
using System.Net.NetworkInformation;
using vrk.core.commands;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.core.obb;

/// <summary>Tries once to download what is missing of the expansion file. However far it comes, the next attempt goes on from there.</summary>
/// <inheritdoc cref="AssertObbRepeatableCommand"/>
public sealed class DownloadObbRepeatableCommandV2(
    string url, string outPath, CertificateValidator? remoteCallback = null, bool validateChecksum = false) : Command, IFailable
{
    private const int bufferSize = 1 << 16;

    private HttpWebRequestCommand? webCommand;
    private ValidateObbChecksum? validateCommand;
    private FileStream? file;
    private long present;
    private bool isFull;

    public ErrorInfo Status { get; private set; } = DownloadObbErrorCodes.DOWNLOAD_INCOMPLETE;

    public bool Success => Status.Succeeded;

    /// <summary>From 0 to 1, with what was there before.</summary>
    public float DownloadProgress => webCommand?.Progress ?? 0;

    /// <summary>From 0 to 1.</summary>
    public float VerifyProgress => validateCommand?.Progress ?? 0;

    /// <summary>Whether all of it has come and is being compared.</summary>
    public bool Verifying => validateCommand is not null;

    public int AverageBytesReadPerSecond => webCommand is { Completed: false } ? webCommand.AverageBytesReadPerSecond : 0;

    protected override IEnumerator execute()
    {
        Status = openFile();

        if (file is null)
        {
            yield break;
        }

        webCommand = new HttpWebRequestCommand(url, receive, askForTheRest, remoteCallback, bufferSize);

        using (file)
        {
            foreach (var step in webCommand)
            {
                yield return step;
            }

            Status = judge(webCommand);
        }

        if (Success && validateChecksum)
        {
            validateCommand = new ValidateObbChecksum(
                webCommand.ResponseHeaders!.TryGetValue(ObbRetries.DigestHeader, out var attributes) ? [attributes] : null, outPath);

            foreach (var step in validateCommand)
            {
                yield return step;
            }

            Status = validateCommand.Status;
        }
    }

    private ErrorInfo openFile()
    {
        try
        {
            file = new FileStream(outPath, FileMode.OpenOrCreate, FileAccess.Write, FileShare.Read, bufferSize: 0);
            present = file.Length;
            return DownloadObbErrorCodes.DOWNLOAD_INCOMPLETE;
        }
        catch (DirectoryNotFoundException)
        {
            return DownloadObbErrorCodes.EXTERNAL_STORAGE_NOT_AVAILABLE;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure };
        }
    }

    private void askForTheRest(HttpRequestMessage request)
    {
        if (present > 0)
        {
            request.Headers.Range = new RangeHeaderValue(present, null);
        }
    }

    /// <summary>Called on another thread, when the host has begun to answer.</summary>
    private FileStream? receive(Stream body, long length)
    {
        var isPart = webCommand!.StatusCode == HttpStatusCode.PartialContent;

        if (!isPart || !continues(webCommand.ResponseHeaders!))
        {
            // The host sends the whole file, or something that fits nowhere.
            file!.SetLength(0);

            if (isPart)
            {
                return null;
            }
        }

        var space = freeSpace();
        isFull = length > space;

        if (isFull)
        {
            Log.Warning($"System has {space} bytes available, obb is {length} additional bytes. Unable to complete download!");
            return null;
        }

        file!.Seek(0, SeekOrigin.End);
        return file;
    }

    private bool continues(IReadOnlyDictionary<string, string> headers) =>
        headers.TryGetValue("Content-Range", out var text) && ContentRangeHeaderValue.TryParse(text, out var range) && range.From == present;

    private long freeSpace()
    {
        try
        {
            return new DriveInfo(Path.GetFullPath(outPath)).AvailableFreeSpace;
        }
        catch (Exception failure) when (failure is ArgumentException or IOException or UnauthorizedAccessException)
        {
            // Folders of other machines don't always tell. Then it shows while writing.
            return long.MaxValue;
        }
    }

    private ErrorInfo judge(HttpWebRequestCommand request)
    {
        if (request.Succeeded)
        {
            return ErrorInfo.NONE;
        }

        if (request.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable)
        {
            // The host has nothing that could follow, so what is there isn't the beginning of its file.
            file!.SetLength(0);
        }

        return request.StatusCode is { } code and >= HttpStatusCode.BadRequest ? DownloadObbErrorCodes.Get_DOWNLOAD_ERROR((int)code)
            : isFull ? DownloadObbErrorCodes.STORAGE_INSUFFICIENT
            : new ErrorInfo
            {
                Code = ExceptionUtil.IsOutOfDiskError(request.Exception) ? DownloadObbErrorCodes.STORAGE_INSUFFICIENT
                    : request.StatusCode is not null ? DownloadObbErrorCodes.DOWNLOAD_INCOMPLETE
                    : NetworkInterface.GetIsNetworkAvailable() ? VrkWebRequestCommand.ErrorCodes.NetworkError
                    : DownloadObbErrorCodes.NO_INTERNET_CONNECTION,
                Exception = request.Exception,
            };
    }
}
