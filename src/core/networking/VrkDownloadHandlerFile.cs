using vrk.core.errors;

namespace vrk.core.networking;

/// <summary>Writes the body to a file, behind what is there already. An error page is not written.</summary>
/// <param name="fileStream">Belongs to the caller.</param>
/// <param name="maximumFileSize">How many bytes may come at most; below zero for any number.</param>
public sealed class VrkDownloadHandlerFile(Stream fileStream, long maximumFileSize = -1) : VrkDownloadHandler
{
    public override bool HasData => false;

    protected override long initialBytes { get; } = fileStream.Position;

    protected override void receiveData(ReadOnlySpan<byte> data) => fileStream.Write(data);

    protected override byte[] getData() =>
        throw new NotSupportedException("You cannot retrieve data downloaded to a file directly through the download handler.");

    protected override ErrorInfo check(long length) =>
        maximumFileSize >= 0 && length > maximumFileSize ? ErrorCodes.ContentTooLarge : ErrorInfo.NONE;

    public static class ErrorCodes
    {
        public const int ContentTooLarge = 800851;
    }
}
