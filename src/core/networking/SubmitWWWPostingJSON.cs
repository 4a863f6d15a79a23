using System.Net.Http.Headers;

namespace vrk.core.networking;

/// <summary>Sends an object to a web server as JSON.</summary>
public class SubmitWWWPostingJSON(
    string url, object? body, IReadOnlyDictionary<string, string>? requestHeaders = null, VrkDownloadHandler? downloadHandler = null)
    : HttpPostRequest(url, write(body), requestHeaders, downloadHandler)
{
    /// <summary>As all of these, an error before the command has completed.</summary>
    public bool Success => Response.Success;

    public string? ErrorMessage => Response.ErrorMessage;

    public string? ResponseContent => Response.Text;

    private static ByteArrayContent write(object? body) =>
        new(JSON.ToBytes(body)) { Headers = { ContentType = new MediaTypeHeaderValue("application/json") } };
}
