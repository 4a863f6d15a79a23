using System.Collections;
using System.Net;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.core.obb;

/// <summary>Downloads into a stream that the caller gives once the length is known.</summary>
/// <param name="streamFactory">Takes that length, 0 if there is none. Without a stream nothing is downloaded.</param>
/// <param name="requestInit">Has the last say about the request before it is sent.</param>
/// <param name="remoteCallback">Decides which servers to trust, if not those that the system trusts.</param>
public sealed class HttpWebRequestCommand(
    string url, Func<long, Stream?> streamFactory, Action<HttpRequestMessage>? requestInit = null, CertificateValidator? remoteCallback = null)
    : Command, IFailable
{
    private readonly VrkWebRequestCommand request = new(
        url, downloadHandler: new Handler(streamFactory), requestInitializer: requestInit, certificateHandler: remoteCallback);

    public ErrorInfo Status => request.Status;

    public bool Succeeded => Completed && Status.Succeeded;

    /// <summary>Null if there was no answer.</summary>
    public HttpStatusCode? StatusCode => Completed && request.Response.Code != 0 ? (HttpStatusCode)request.Response.Code : null;

    public Exception? Exception => Status.Exception;

    /// <summary>From 0 to 1.</summary>
    public float Progress => request.DownloadProgress;

    public int AverageBytesReadPerSecond => request.AverageDownloadRate;

    public IReadOnlyDictionary<string, string> ResponseHeaders => request.Response.Headers;

    protected override IEnumerator execute() => request;

    private sealed class Handler(Func<long, Stream?> streamFactory) : VrkDownloadHandler
    {
        private Stream? stream;
        private long present;

        public override bool HasData => false;

        protected override long initialBytes => present;

        protected override ErrorInfo check(long length)
        {
            if (stream is null)
            {
                stream = streamFactory(length);
                present = stream?.Position ?? 0;
            }

            return stream is null && length > 0
                ? new ErrorInfo { Code = CoreErrors.GENERIC_INTERRUPTION, Exception = new InvalidOperationException("Nobody wants what would come.") }
                : ErrorInfo.NONE;
        }

        protected override void receiveData(ReadOnlySpan<byte> data) => stream!.Write(data);

        protected override byte[] getData() => throw new NotSupportedException("It is in the caller's stream.");
    }
}
