namespace vrk.core.timers;

/// <summary>Something that is to happen when a clock has a certain time left.</summary>
public sealed class SerializableTimerEvent
{
    /// <summary>In milliseconds.</summary>
    [JsonName("remainingTime")]
    public long remainingTime { get; init; }

    [JsonName("name")]
    public string name { get; init; } = "";
}
