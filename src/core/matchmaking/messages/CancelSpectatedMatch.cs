namespace vrk.core.matchmaking.messages;

/// <summary>Whoever has invited two players doesn't want to wait for them any more.</summary>
[VrkJsonMessage]
public sealed class CancelSpectatedMatch(string path)
{
    [JsonName("path")]
    public string Path => path;
}
