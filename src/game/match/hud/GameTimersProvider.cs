using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.timers;
using Timer = vrk.core.timers.Timer;

namespace vantrel.match.hud;

/// <summary>Finds the clocks of a match, which belong to the players and to the playmat, by the names that these give them.</summary>
public sealed class GameTimersProvider : Component
{
    private Timers timers = null!;
    private ZarnTimersSource? source;

    public static GameTimersProvider Find() => Finder.FindOrThrow<GameTimersProvider>();

    public Timer? GetTimer(TimerID? id) => id is not null && timers.Initialized ? timers.All.GetValueOrDefault(id) : null;

    /// <summary>Null while there is none.</summary>
    public Timer? GetTimerByName(string name, TimerType type)
    {
        foreach (var timer in timersOf(type))
        {
            if (timer.Name == name)
            {
                return GetTimer(timer.ID);
            }
        }

        return null;
    }

    protected override void OnStarted()
    {
        timers = this.GetComponentOrThrow<Timers>();
        timers.SetSource(source = new ZarnTimersSource(SessionProvider.Find()));
    }

    protected override void OnDestroyed() => source?.CleanupListeners();

    /// <summary>They are looked up each time: another state of the match can bring others.</summary>
    private static NamedTimer[] timersOf(TimerType type)
    {
        if (!Finder.TryFind(out AnimationMatchData? match) || !match.Initialized)
        {
            return [];
        }

        var owner = type switch
        {
            TimerType.Player1 => match.Player1Entity,
            TimerType.Player2 => match.Player2Entity,
            _ => match.Entities!.Playmat,
        };
        return owner?.GetAttribute(VantrelAttributes.Timers).Value ?? [];
    }
}
