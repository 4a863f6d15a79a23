using vrk.core.data.JSON;

namespace vrk.core.networking.zarnServer.messages.incoming;

/// <summary>The ways in which players can prove who they are.</summary>
public sealed class RequestedAuthType : NetworkMessageEvent
{
    [JsonName("validAuthTypes")]
    public string[] ValidAuthTypes { get; set; } = [];
}
