namespace vrk.core.zarnServer.messages;

/// <summary>The ways in which players can prove who they are.</summary>
public sealed class RequestedAuthType : NetworkMessageEvent
{
    [JsonName("validAuthTypes")]
    public string[] ValidAuthTypes { get; set; } = [];
}
