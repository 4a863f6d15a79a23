using vrk.core.data.JSON;
using vrk.core.localization;

namespace vrk.core.networking.zarnServer.messages.incoming;

/// <summary>The base of the messages with which a server refuses the client.</summary>
public abstract class RefusalMessage : NetworkMessageEvent
{
    [JsonName("reason")]
    public LocalizableText? Reason { get; set; }
}
