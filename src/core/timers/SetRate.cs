namespace vrk.core.timers;

/// <summary>A clock changes at another speed, or stands.</summary>
public sealed class SetRate : NetworkMessageEvent
{
    [JsonName("id")]
    public TimerID? ID { get; init; }

    /// <inheritdoc cref="SerializableTimer.ChangeRate"/>
    [JsonName("rate")]
    public long Rate { get; init; }

    /// <summary>Since when.</summary>
    [JsonName("timestamp")]
    public ZarnTime Timestamp { get; init; }
}
