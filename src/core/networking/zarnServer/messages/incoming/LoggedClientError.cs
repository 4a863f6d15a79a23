using vrk.core.data.JSON;

namespace vrk.core.networking.zarnServer.messages.incoming;

/// <summary>The server's receipt of a <see cref="outgoing.LogClientError"/>.</summary>
public sealed class LoggedClientError : NetworkMessageEvent
{
    [JsonName("logID")]
    public Guid LogID { get; set; }
}
