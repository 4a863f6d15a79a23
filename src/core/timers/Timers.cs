using vrk.core.serverData;

namespace vrk.core.timers;

/// <summary>The clocks of a match.</summary>
public sealed class Timers : Component, IAsyncData, IVersionedModel
{
    private ITimerSource? source;

    public bool Initialized => source is { Initialized: true };

    public IReadOnlyDictionary<TimerID, Timer> All =>
        Initialized ? source!.All : throw new InvalidOperationException("Timers not Initialized");

    public ulong Version => source?.Version ?? 0;

    /// <summary>Sets the source, in place of an earlier one.</summary>
    public void SetSource(ITimerSource newSource) => source = newSource;

    public void Request() => source?.Request();
}
