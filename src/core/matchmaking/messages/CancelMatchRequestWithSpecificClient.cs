namespace vrk.core.matchmaking.messages;

[VrkJsonMessage]
public sealed class CancelMatchRequestWithSpecificClient(string path)
{
    [JsonName("path")]
    public string Path { get; } = path;

    /// <summary>Takes back a request, which is only possible once the server has confirmed it with its path.</summary>
    internal static CancelMatchRequestWithSpecificClient For(string? path) =>
        string.IsNullOrEmpty(path) ? throw new InvalidOperationException("Cannot cancel match request before path is set") : new(path);
}
