namespace vrk.core.zarnServer.messages;

/// <summary>The server's receipt of a <see cref="vrk.core.zarnServer.messages.LogClientError"/>.</summary>
public sealed class LoggedClientError : NetworkMessageEvent
{
    [JsonName("logID")]
    public Guid LogID { get; set; }
}
