using vrk.core.serverData;

namespace vrk.core.timers;

/// <summary>Where the clocks come from.</summary>
public interface ITimerSource : IAsyncData, IVersionedModel
{
    IReadOnlyDictionary<TimerID, Timer> All { get; }
}
