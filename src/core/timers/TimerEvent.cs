namespace vrk.core.timers;

/// <summary>Something that happens when a timer has so much time left.</summary>
/// <inheritdoc cref="SerializableTimerEvent"/>
/// <param name="Name">What is to happen.</param>
/// <param name="RemainingTime">In milliseconds.</param>
public readonly record struct TimerEvent(string Name, long RemainingTime);
