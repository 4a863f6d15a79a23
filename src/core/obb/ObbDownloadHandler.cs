using System.Net;
using System.Net.Http.Headers;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.core.obb;

/// <summary>Appends what a host sends to what is there of the expansion file, or begins anew where that doesn't continue it.</summary>
/// <param name="file">Belongs to the caller.</param>
internal sealed class ObbDownloadHandler(FileStream file) : VrkDownloadHandler
{
    private long space;
    private long present = file.Length;

    public override bool HasData => false;

    protected override long initialBytes => present;

    protected override ErrorInfo begin(in WebResponseData answer)
    {
        var isPart = answer.Code == (int)HttpStatusCode.PartialContent;

        if (!isPart || !continues(answer.Headers))
        {
            // The host sends the whole file, or something that fits nowhere.
            file.SetLength(present = 0);

            if (isPart)
            {
                return DownloadObbErrorCodes.DOWNLOAD_INCOMPLETE;
            }
        }

        space = freeSpace();
        file.Seek(0, SeekOrigin.End);
        return ErrorInfo.NONE;
    }

    protected override ErrorInfo check(long length)
    {
        if (length <= space)
        {
            return ErrorInfo.NONE;
        }

        Log.Warning($"System has {space} bytes available, obb is {length} additional bytes. Unable to complete download!");
        return DownloadObbErrorCodes.STORAGE_INSUFFICIENT;
    }

    protected override void receiveData(ReadOnlySpan<byte> data) => file.Write(data);

    protected override byte[] getData() => throw new NotSupportedException();

    private bool continues(IReadOnlyDictionary<string, string> headers) =>
        headers.TryGetValue("Content-Range", out var text) && ContentRangeHeaderValue.TryParse(text, out var range) && range.From == present;

    private long freeSpace()
    {
        try
        {
            return new DriveInfo(Path.GetFullPath(file.Name)).AvailableFreeSpace;
        }
        catch (Exception failure) when (failure is ArgumentException or IOException or UnauthorizedAccessException)
        {
            // Folders of other machines don't always tell. Then it shows while writing.
            return long.MaxValue;
        }
    }
}
