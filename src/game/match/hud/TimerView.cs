using Timer = vrk.core.timers.Timer;

namespace vantrel.match.hud;

/// <summary>Follows one of the clocks of a match, whichever has its name at the moment.</summary>
public abstract class TimerView : Component
{
    private GameTimersProvider? provider;
    private ulong timerVersion;
    private float showAt;
    private float activeAt;

    [Authored]
    public string TimerName { get; set; } = "";

    [Authored]
    public TimerType Type { get; set; } = TimerType.Playmat;

    /// <summary>Null while there is none.</summary>
    protected Timer? sourceTimer { get; private set; }

    protected bool isRunning => sourceTimer is { Running: true, Paused: false };

    /// <summary>In seconds. Whoever has lost the line doesn't hear that the clock has run out.</summary>
    protected float remaining => Math.Max((float)sourceTimer!.Current.TotalSeconds, 0);

    /// <summary>From how many seconds on the clock is shown.</summary>
    protected float ShowAt => read(ref showAt);

    /// <summary>From how many seconds on it is urgent.</summary>
    protected float ActiveAt => read(ref activeAt);

    protected sealed override void OnFrame()
    {
        if (!provider.Exists() && !Finder.TryFind(out provider))
        {
            return;
        }

        if (provider.GetTimerByName(TimerName, Type) is var timer && timer != sourceTimer)
        {
            (sourceTimer, timerVersion) = (timer, 0);
            timerChanged();
        }

        update();
    }

    /// <summary>Another clock has the name now, or none.</summary>
    protected virtual void timerChanged()
    {
    }

    /// <summary>Once per frame.</summary>
    protected abstract void update();

    private float read(ref float time)
    {
        if (sourceTimer!.Version is var version && version != timerVersion)
        {
            timerVersion = version;
            showAt = secondsOf("TimerVisualized");
            activeAt = secondsOf("TimerStarted");
        }

        return time;
    }

    private float secondsOf(string moment) => sourceTimer!.TryGetEvent(moment, out var remaining) ? remaining / 1000f : 0;
}
