using System.Collections;

namespace vrk.engine.tasks;

/// <summary>The handle of a step-wise task. Another task can produce it in order to go on after this one has ended.</summary>
public sealed class StepTask
{
    internal readonly Component Owner;

    /// <summary>Counts up from task to task.</summary>
    internal readonly long Number;

    /// <summary>The iterator that takes the next step, and below it those that wait for it to end.</summary>
    internal IEnumerator Running;
    internal Stack<IEnumerator>? Callers;

    internal object? WaitsFor;
    internal double Until;
    internal TaskPhase Phase;
    internal int SteppedIn;
    internal bool Stepping;

    internal StepTask? NextOfOwner;
    internal StepTask? PreviousOfOwner;

    internal StepTask(Component owner, IEnumerator steps, long number)
    {
        Number = number;
        Owner = owner;
        Running = steps;
    }

    /// <summary>True once the task has finished, failed or been stopped, or if it could not start.</summary>
    public bool IsEnded { get; internal set; }

    /// <summary>
    /// Ends the task and runs its open finally blocks: at once or, when called from within the task's own step, as that
    /// step returns.
    /// </summary>
    public void Stop() => Owner.Object.Game.Tasks.End(this);
}
