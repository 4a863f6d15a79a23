using vrk.core.errors;

namespace vrk.core.networking;

/// <summary>
/// Takes the body of a web server's answer, piece by piece on a thread of its own, while the main thread looks at the
/// progress.
/// </summary>
public abstract class VrkDownloadHandler
{
    private readonly DownloadRate rate = new();
    private long bytesExpected;
    private long bytesRecieved;

    /// <summary>From 0 to 1; 0 while the length is not known.</summary>
    public float Progress =>
        Volatile.Read(ref bytesExpected) is > 0 and var expected
            ? (Volatile.Read(ref bytesRecieved) + initialBytes) / (float)(expected + initialBytes)
            : 0;

    /// <summary>How many bytes came in half a second, on average.</summary>
    public int AverageDownloadRate => rate.Average;

    /// <summary>A failure ends the download.</summary>
    public ErrorInfo Status { get; private set; }

    /// <summary>Whether the handler keeps the body for <see cref="GetData"/>, even that of an error page.</summary>
    public abstract bool HasData { get; }

    /// <summary>What an earlier download has brought already.</summary>
    protected virtual long initialBytes => 0;

    /// <summary>The whole body.</summary>
    public byte[] GetData() =>
        HasData
            ? getData()
            : throw new InvalidOperationException(
                "This DownloadHandler cannot provide response data! Check the HasData property before trying to access data.");

    /// <param name="answer">What is known before the body comes.</param>
    /// <param name="length">The length that the server announces, which is no promise; null if it does not say.</param>
    internal void ReceiveHeaders(in WebResponseData answer, long? length)
    {
        Status = begin(answer);
        Volatile.Write(ref bytesExpected, length ?? 0);

        if (Status.Succeeded)
        {
            Status = check(length ?? 0);
        }
    }

    internal void ReceiveData(ReadOnlySpan<byte> data)
    {
        rate.Add(data.Length);
        Volatile.Write(ref bytesRecieved, bytesRecieved + data.Length);

        if (Status.Succeeded)
        {
            Status = check(bytesRecieved);
        }

        if (Status.Succeeded)
        {
            try
            {
                receiveData(data);
            }
            catch (Exception failure)
            {
                Status = new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure };
            }
        }
    }

    protected abstract void receiveData(ReadOnlySpan<byte> data);

    protected abstract byte[] getData();

    /// <summary>Whether a body that begins so is wanted.</summary>
    protected virtual ErrorInfo begin(in WebResponseData answer) => ErrorInfo.NONE;

    /// <summary>Whether a body of this length can be taken.</summary>
    protected virtual ErrorInfo check(long length) => ErrorInfo.NONE;
}
