namespace vrk.core.timers;

/// <summary>A clock shows more time than before.</summary>
public sealed class AddDuration : NetworkMessageEvent
{
    [JsonName("id")]
    public TimerID? ID { get; init; }

    /// <summary>In milliseconds.</summary>
    [JsonName("additionalTime")]
    public long AdditionalTime { get; init; }
}
