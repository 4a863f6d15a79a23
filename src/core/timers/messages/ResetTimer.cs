using vrk.core.data.JSON;

namespace vrk.core.timers.messages;

/// <summary>A clock is described anew.</summary>
public sealed class ResetTimer : NetworkMessageEvent
{
    [JsonName("newTimer")]
    public SerializableTimer? Timer { get; init; }
}
