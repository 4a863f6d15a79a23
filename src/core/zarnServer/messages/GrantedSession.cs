namespace vrk.core.zarnServer.messages;

/// <summary>The client has a session.</summary>
public sealed class GrantedSession : NetworkMessageEvent
{
    /// <summary>The server's.</summary>
    [JsonName("version")]
    public string? Version { get; set; }

    /// <summary>In milliseconds since the beginning of 1970 in UTC.</summary>
    [JsonName("serverTime")]
    public long ServerTime { get; set; }

    [JsonName("options")]
    public Dictionary<string, string> Options { get; set; } = [];

    /// <summary>What proves on another line that the session is this client's.</summary>
    [JsonName("session")]
    public string Session { get; set; } = "";
}
