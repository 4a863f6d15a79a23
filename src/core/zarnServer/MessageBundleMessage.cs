namespace vrk.core.zarnServer;

/// <summary>Several messages that came together, in their order.</summary>
[VrkJsonMessage]
public sealed class MessageBundleMessage
{
    /// <summary>Null in the place of a message that this client does not know.</summary>
    [JsonName("messages")]
    public NetworkMessageEvent?[] messages { get; set; } = [];
}
