/*
 * Wraps a text or bytes as HTTP content and passes it to the constructor that takes such content,
 * which hands it to the base command with the method fixed to POST.
 */
namespace vrk.core.networking;

/// <summary>Sends something to a web server: a form, bytes, or a text as UTF-8.</summary>
public class HttpPostRequest : VrkWebRequestCommand
{
    public HttpPostRequest(
        string url,
        HttpContent body,
        IReadOnlyDictionary<string, string>? requestHeaders = null,
        VrkDownloadHandler? downloadHandler = null,
        int timeout = DefaultTimeoutMS,
        Action<HttpRequestMessage>? requestInitializer = null)
        : base(url, "POST", requestHeaders, downloadHandler, body, timeout, requestInitializer)
    {
    }

    /// <summary>
    /// StringContent declares text/plain in UTF-8. A Content-Type in requestHeaders replaces that,
    /// as the base command moves headers that the request refuses to the body.
    /// </summary>
    public HttpPostRequest(
        string url,
        string body,
        IReadOnlyDictionary<string, string>? requestHeaders = null,
        VrkDownloadHandler? downloadHandler = null,
        int timeout = DefaultTimeoutMS,
        Action<HttpRequestMessage>? requestInitializer = null)
        : this(url, new StringContent(body), requestHeaders, downloadHandler, timeout, requestInitializer)
    {
    }

    /// <summary>
    /// Bytes carry no content type unless requestHeaders or requestInitializer gives one. The array
    /// isn't copied here, so leave it unchanged until it is sent.
    /// </summary>
    public HttpPostRequest(
        string url,
        byte[] body,
        IReadOnlyDictionary<string, string>? requestHeaders = null,
        VrkDownloadHandler? downloadHandler = null,
        int timeout = DefaultTimeoutMS,
        Action<HttpRequestMessage>? requestInitializer = null)
        : this(url, new ByteArrayContent(body), requestHeaders, downloadHandler, timeout, requestInitializer)
    {
    }
}
