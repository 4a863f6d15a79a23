namespace vrk.core.timers;

/// <inheritdoc cref="SerializableTimerEvent"/>
/// <param name="Name">What is to happen.</param>
/// <param name="RemainingTime">In milliseconds.</param>
public readonly record struct TimerEvent(string Name, long RemainingTime);
