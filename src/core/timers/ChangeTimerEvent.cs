namespace vrk.core.timers;

/// <summary>Sets when something is to happen on a clock.</summary>
public sealed class ChangeTimerEvent : NetworkMessageEvent
{
    [JsonName("id")]
    public TimerID? ID { get; init; }

    [JsonName("name")]
    public string EventName { get; init; } = "";

    /// <summary>The time left on the clock then, in milliseconds.</summary>
    [JsonName("remainingTime")]
    public long Remaining { get; init; }
}
