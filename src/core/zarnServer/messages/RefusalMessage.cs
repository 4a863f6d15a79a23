namespace vrk.core.zarnServer.messages;

/// <summary>The base of the messages with which a server refuses the client.</summary>
public abstract class RefusalMessage : NetworkMessageEvent
{
    [JsonName("reason")]
    public LocalizableText? Reason { get; set; }
}
