namespace vrk.core.timers;

/// <summary>A clock has run out. Nobody needs to hear it: the match goes on by its own messages.</summary>
public sealed class TimerStopped : NetworkMessageEvent
{
    [JsonName("id")]
    public TimerID? ID { get; init; }
}
