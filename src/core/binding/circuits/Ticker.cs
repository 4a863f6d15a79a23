using System.Collections;

namespace vrk.core.binding.circuits;

/// <summary>Raises an event again and again. After a long frame it makes up for what it missed, one tick at a time.</summary>
public class Ticker : Component
{
    [Authored]
    private float DeltaTickSecs = 0.5f;

    /// <summary>How much later the first tick comes.</summary>
    [Authored]
    private float startOffsetSecs;

    [Authored]
    private UpdateType updateType;

    [Authored]
    private Timespace timeSpace;

    /// <summary>Gets the number of ticks before this one.</summary>
    [Authored]
    private KorrinEventInt OnTick = new();

    private int numTicks;
    private float currentCountdownSecs = float.NaN;
    private StepTask? fixedSteps;

    /// <summary>When in a frame it ticks.</summary>
    public enum UpdateType
    {
        Frame = 0,
        LateFrame = 1,
        FixedStep = 2,
    }

    protected override void OnEnabled()
    {
        // A task outlasts being disabled, but not that the object becomes inactive.
        if (updateType == UpdateType.FixedStep && fixedSteps is not { IsEnded: false })
        {
            fixedSteps = StartTask(tickInFixedSteps());
        }
    }

    protected override void OnStarted() => currentCountdownSecs = startOffsetSecs + DeltaTickSecs;

    protected override void OnFrame()
    {
        if (updateType == UpdateType.Frame)
        {
            pass(Time.Delta, Time.UnscaledDelta);
        }
    }

    protected override void OnLateFrame()
    {
        if (updateType == UpdateType.LateFrame)
        {
            pass(Time.Delta, Time.UnscaledDelta);
        }
    }

    private IEnumerator tickInFixedSteps()
    {
        while (true)
        {
            yield return Pause.FixedStep;

            if (Enabled)
            {
                var clock = Engine.Current.Clock;
                pass(clock.FixedDelta, clock.FixedDelta / clock.Scale);
            }
        }
    }

    private void pass(float gameTime, float realTime)
    {
        currentCountdownSecs -= timeSpace switch
        {
            Timespace.Game => gameTime,
            Timespace.Unscaled => realTime,
            _ => throw new ArgumentOutOfRangeException(nameof(timeSpace), timeSpace, null),
        };

        if (currentCountdownSecs <= 0)
        {
            currentCountdownSecs += DeltaTickSecs;
            OnTick.Invoke(numTicks++);
        }
    }
}
