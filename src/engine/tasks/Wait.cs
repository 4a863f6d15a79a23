namespace vrk.engine.tasks;

/// <summary>
/// What a step of a task can produce in order to be continued later than in the next frame. Subclasses are asked once
/// per frame, from the frame after the step on. One object may be produced again and again, by several tasks.
/// </summary>
public abstract class Wait
{
    /// <summary>Continues in the phase after drawing; in the next frame when produced there.</summary>
    public static Wait EndOfFrame { get; } = new PhaseWait(TaskPhase.EndOfFrame);

    /// <summary>Continues with the next fixed step of game time.</summary>
    public static Wait FixedStep { get; } = new PhaseWait(TaskPhase.FixedStep);

    public abstract bool IsOver { get; }

    /// <summary>Waits in game time, which the clock's scale slows or stops.</summary>
    public static Wait Seconds(double seconds) => new TimeWait(seconds, unscaled: false);

    public static Wait UnscaledSeconds(double seconds) => new TimeWait(seconds, unscaled: true);

    /// <summary>Continues after this many frames, at least one.</summary>
    public static Wait Frames(int frames) => new FrameWait(frames);

    public static Wait Until(Func<bool> condition) => new ConditionWait(condition, over: true);

    public static Wait While(Func<bool> condition) => new ConditionWait(condition, over: false);

    /// <summary>Notes in the task what is to be compared with the clock, since the wait itself may be shared.</summary>
    internal virtual void Begin(StepTask task, Clock clock)
    {
    }

    internal virtual bool IsOverFor(StepTask task, Clock clock) => IsOver;
}

internal enum TaskPhase : byte
{
    Frame,
    FixedStep,
    EndOfFrame,
}

internal sealed class PhaseWait(TaskPhase phase) : Wait
{
    public override bool IsOver => true;

    internal override void Begin(StepTask task, Clock clock) => task.Phase = phase;
}

internal sealed class TimeWait(double seconds, bool unscaled) : Wait
{
    public override bool IsOver => throw new NotSupportedException("Only a task can wait for a span of time.");

    internal override void Begin(StepTask task, Clock clock) => task.Until = now(clock) + seconds;

    internal override bool IsOverFor(StepTask task, Clock clock) => now(clock) >= task.Until;

    private double now(Clock clock) => unscaled ? clock.Unscaled : clock.Now;
}

internal sealed class FrameWait(int frames) : Wait
{
    public override bool IsOver => throw new NotSupportedException("Only a task can wait for frames.");

    internal override void Begin(StepTask task, Clock clock) => task.Until = clock.Frame + frames;

    internal override bool IsOverFor(StepTask task, Clock clock) => clock.Frame >= task.Until;
}

internal sealed class ConditionWait(Func<bool> condition, bool over) : Wait
{
    public override bool IsOver => condition() == over;
}
