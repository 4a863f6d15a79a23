namespace vrk.core.networking;

/// <summary>Gets something from a web server.</summary>
/// <inheritdoc/>
public class HttpGetRequest(
    string url,
    IReadOnlyDictionary<string, string>? requestHeaders = null,
    VrkDownloadHandler? downloadHandler = null,
    int timeout = VrkWebRequestCommand.DefaultTimeoutMS,
    Action<HttpRequestMessage>? requestInitializer = null)
    : VrkWebRequestCommand(url, "GET", requestHeaders, downloadHandler, null, timeout, requestInitializer);
