using System.Collections;
using vrk.core.errors;

namespace vrk.core.networking;

/// <summary>Sends one request to a web server and waits for the whole answer.</summary>
public class VrkWebRequestCommand : Command, IFailable
{
    public const int DefaultTimeoutMS = 30000;

    private readonly string url;
    private readonly string requestMethod;
    private readonly IReadOnlyDictionary<string, string>? requestHeaders;
    private readonly VrkDownloadHandler downloadHandler;
    private readonly CountedContent? uploadHandler;
    private readonly int timeout;
    private readonly Action<HttpRequestMessage>? requestInitializer;
    private readonly CertificateValidator? certificateHandler;
    private WebResponseData? responseData;

    /// <param name="url">The absolute address.</param>
    /// <param name="requestMethod">"GET", "POST" or another method.</param>
    /// <param name="requestHeaders">Sent with the request.</param>
    /// <param name="downloadHandler">Takes the answer's body. Without one it is kept in memory.</param>
    /// <param name="uploadHandler">The request's body.</param>
    /// <param name="timeout">How long it may take, in milliseconds: until the whole answer is there, or until the next piece of a download.</param>
    /// <param name="requestInitializer">Has the last say about the request before it is sent.</param>
    /// <param name="certificateHandler">Decides which servers to trust, if not those that the system trusts.</param>
    public VrkWebRequestCommand(
        string url,
        string requestMethod = "GET",
        IReadOnlyDictionary<string, string>? requestHeaders = null,
        VrkDownloadHandler? downloadHandler = null,
        HttpContent? uploadHandler = null,
        int timeout = DefaultTimeoutMS,
        Action<HttpRequestMessage>? requestInitializer = null,
        CertificateValidator? certificateHandler = null)
    {
        this.url = url;
        this.requestMethod = requestMethod;
        this.requestHeaders = requestHeaders;
        this.downloadHandler = downloadHandler ?? new VrkDownloadHandlerMemory();
        this.uploadHandler = uploadHandler is null ? null : new CountedContent(uploadHandler);
        this.timeout = timeout;
        this.requestInitializer = requestInitializer;
        this.certificateHandler = certificateHandler;
    }

    /// <summary>From 0 to 1.</summary>
    public float UploadProgress => uploadHandler?.Progress ?? 0;

    /// <summary>From 0 to 1.</summary>
    public float DownloadProgress { get; private set; }

    /// <inheritdoc cref="VrkDownloadHandler.AverageDownloadRate"/>
    public int AverageDownloadRate => downloadHandler.AverageDownloadRate;

    public virtual ErrorInfo Status { get; private set; } = CoreErrors.UNEXPECTED_EXCEPTION;

    /// <summary>The answer, once the command has completed.</summary>
    public WebResponseData Response =>
        responseData ?? throw new InvalidOperationException("Checking the response state of the request is not valid before it is completed.");

    /// <summary>Ends up in error reports, so it tells no header, no body and no query.</summary>
    public override string ToString() =>
        $"{base.ToString()}, url: {url.Split('?')[0]}, requestMethod: {requestMethod}, internalErrorInfo: {Status}, responseData: {responseData}, UploadProgress: {UploadProgress}, DownloadProgress: {DownloadProgress}";

    protected override IEnumerator execute()
    {
        using var own = certificateHandler is null ? null : WebClients.Make(certificateHandler);
        using var end = new CancellationTokenSource();
        var (client, request, time, finish) = (own ?? WebClients.Standard, makeRequest(), Engine.Current.Host.Patience, end.Token);

        try
        {
            var answering = Task.Run(() => WebExchange.Run(client, request, downloadHandler, timeout, time, finish), CancellationToken.None);

            while (!answering.IsCompleted)
            {
                DownloadProgress = downloadHandler.Progress;
                yield return null;
            }

            DownloadProgress = downloadHandler.Progress;
            responseData = answering.FinishedResult();
            Status = judge(responseData.Value);
        }
        finally
        {
            end.Cancel();
        }
    }

    private HttpRequestMessage makeRequest()
    {
        // One that is no address is refused when it is sent, like one that nobody can reach.
        Uri.TryCreate(url, UriKind.Absolute, out var address);
        var request = new HttpRequestMessage(new HttpMethod(requestMethod), address) { Content = uploadHandler };

        foreach (var (name, value) in requestHeaders ?? new Dictionary<string, string>())
        {
            if (!request.Headers.TryAddWithoutValidation(name, value))
            {
                // In place of what the body says of itself.
                request.Content?.Headers.Remove(name);
                request.Content?.Headers.TryAddWithoutValidation(name, value);
            }
        }

        requestInitializer?.Invoke(request);
        return request;
    }

    private ErrorInfo judge(in WebResponseData response) =>
        downloadHandler.Status.Failed ? downloadHandler.Status
        : response.HasNetworkError ? new ErrorInfo { Code = ErrorCodes.NetworkError, Exception = new Exception(response.ErrorMessage) }
        : response.HasHttpError ? new ErrorInfo
        {
            Code = ErrorCodes.HttpError,
            Exception = new Exception($"Response code: {response.Code}, error: {response.ErrorMessage}"),
        }
        : ErrorInfo.NONE;

    public static class ErrorCodes
    {
        public const int HttpError = 900951;
        public const int NetworkError = 900952;
    }
}
