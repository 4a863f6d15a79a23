namespace vrk.core.timers;

/// <summary>A clock is described anew.</summary>
public sealed class ResetTimer : NetworkMessageEvent
{
    [JsonName("newTimer")]
    public SerializableTimer? Timer { get; init; }
}
