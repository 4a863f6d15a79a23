using System.Text;

namespace vrk.core.networking;

/// <summary>A web server's answer, or why there is none. As a text it gives no secrets away.</summary>
public readonly record struct WebResponseData
{
    /// <summary>The body; null if the download handler has not kept it.</summary>
    public byte[]? Data { get; init; }

    /// <summary>The HTTP status; 0 without an answer.</summary>
    public int Code { get; init; }

    /// <summary>By name, whose letter case doesn't matter.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; }

    /// <summary>What went wrong; null if nothing did.</summary>
    public string? ErrorMessage { get; init; }

    /// <summary>The server refused the request.</summary>
    public bool HasHttpError => Code >= 400;

    /// <summary>There is no whole answer.</summary>
    public bool HasNetworkError { get; init; }

    public bool Success => !HasHttpError && !HasNetworkError;

    public string? Text => Data is null ? null : Encoding.UTF8.GetString(Data);

    public override string ToString() =>
        $"Code: {Code}, ErrorMessage: {ErrorMessage}, Length: {Data?.Length}, Success: {Success}, HasHttpError: {HasHttpError}, HasNetworkError: {HasNetworkError}";
}
