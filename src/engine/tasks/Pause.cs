namespace vrk.engine.tasks;

/// <summary>
/// What a step of a task can produce in order to be continued later than in the next frame. Subclasses are asked once
/// per frame, from the frame after the step on. One object may be produced again and again, by several tasks.
/// </summary>
public abstract class Pause
{
    /// <summary>Continues in the phase after drawing; in the next frame when produced there.</summary>
    public static Pause EndOfFrame { get; } = new PhasePause(TaskPhase.EndOfFrame);

    /// <summary>Continues with the next fixed step of game time.</summary>
    public static Pause FixedStep { get; } = new PhasePause(TaskPhase.FixedStep);

    public abstract bool IsOver { get; }

    /// <summary>Waits in game time, which the clock's scale slows or stops.</summary>
    public static Pause Seconds(double seconds) => new TimePause(seconds, unscaled: false);

    public static Pause UnscaledSeconds(double seconds) => new TimePause(seconds, unscaled: true);

    /// <summary>Continues after this many frames, at least one.</summary>
    public static Pause Frames(int frames) => new FramePause(frames);

    public static Pause Until(Func<bool> condition) => new ConditionPause(condition, over: true);

    public static Pause While(Func<bool> condition) => new ConditionPause(condition, over: false);

    /// <summary>
    /// What an operation produces that can be given up while it waits: the same, but a wait is over at once when the condition
    /// holds, so that nobody waits for the rest of it.
    /// </summary>
    public static object? OrUntil(object? produced, Func<bool> condition) =>
        produced is Pause or StepTask or Operation or Task ? new CutPause(produced, condition) : produced;

    /// <summary>Notes in the task what is to be compared with the clock, since the pause itself may be shared.</summary>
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

internal sealed class PhasePause(TaskPhase phase) : Pause
{
    public override bool IsOver => true;

    internal override void Begin(StepTask task, Clock clock) => task.Phase = phase;
}

internal sealed class TimePause(double seconds, bool unscaled) : Pause
{
    public override bool IsOver => throw new NotSupportedException("Only a task can wait for a span of time.");

    internal override void Begin(StepTask task, Clock clock) => task.Until = now(clock) + seconds;

    internal override bool IsOverFor(StepTask task, Clock clock) => now(clock) >= task.Until;

    private double now(Clock clock) => unscaled ? clock.Unscaled : clock.Now;
}

internal sealed class FramePause(int frames) : Pause
{
    public override bool IsOver => throw new NotSupportedException("Only a task can wait for frames.");

    internal override void Begin(StepTask task, Clock clock) => task.Until = clock.Frame + frames;

    internal override bool IsOverFor(StepTask task, Clock clock) => clock.Frame >= task.Until;
}

internal sealed class ConditionPause(Func<bool> condition, bool over) : Pause
{
    public override bool IsOver => condition() == over;
}

internal sealed class CutPause(object waitsFor, Func<bool> condition) : Pause
{
    public override bool IsOver => throw new NotSupportedException("Only a task can wait for what another waits for.");

    internal override void Begin(StepTask task, Clock clock) => (waitsFor as Pause)?.Begin(task, clock);

    internal override bool IsOverFor(StepTask task, Clock clock) => condition() || TaskRunner.IsOver(waitsFor, task, clock);
}
