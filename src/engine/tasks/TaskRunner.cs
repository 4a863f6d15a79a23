/*
 * Steps iterators as cooperative tasks: Start takes the first step at once, and the Run methods
 * walk one shared list for the tasks that wait in their phase. A step loops through stepOnce,
 * which enters and leaves nested iterators until there is something to wait for; waitFor notes it,
 * and isOver asks about it in later walks. End marks and unlinks a task, but only RunEndOfFrame
 * removes it from the list, after its walk, so that indexes hold meanwhile.
 */
using System.Collections;

namespace vrk.engine.tasks;

/// <summary>
/// Steps the tasks of all components. A task takes its first step inside the call that starts it, then at most one per
/// frame; a nested iterator that ends lets its caller go on in the same step.
/// </summary>
internal sealed class TaskRunner(Engine game)
{
    /// <summary>
    /// Counts the tasks that wait in a phase, by TaskPhase, so that run can skip its walk at 0. The
    /// slot of Frame is not used.
    /// </summary>
    private readonly int[] waitingIn = new int[3];
    private readonly List<StepTask> tasks = [];
    private int ended;
    private long started;

    public StepTask Start(Component owner, IEnumerator steps)
    {
        game.CheckThread();
        ArgumentNullException.ThrowIfNull(steps);
        var task = new StepTask(owner, steps, ++started);

        if (!owner.Object.ActiveInHierarchy || owner.Life >= Life.Dying)
        {
            Log.Warning($"{owner.GetType().Name} cannot start a task while its object is inactive.", owner);
            task.IsEnded = true;
            return task;
        }

        // Listed and linked before the first step, so that this step can already stop the task or
        // all of its owner's.
        tasks.Add(task);
        link(task);
        step(task);
        return task;
    }

    /// <summary>
    /// Null or an unknown object is over as soon as it is asked about, and so is a background task
    /// that failed or was cancelled.
    /// </summary>
    public static bool IsOver(object? waitsFor, StepTask task, Clock clock) => waitsFor switch
    {
        Pause pause => pause.IsOverFor(task, clock),
        StepTask other => other.IsEnded,
        Operation operation => operation.IsDone,
        Task background => background.IsCompleted,
        _ => true,
    };

    public void RunFrame() => run(TaskPhase.Frame);

    public void RunFixedStep() => run(TaskPhase.FixedStep);

    public void RunEndOfFrame()
    {
        run(TaskPhase.EndOfFrame);
        dropEnded();
    }

    /// <summary>Ends the tasks that a component has now. One that a finally block starts meanwhile goes on.</summary>
    public void EndAll(Component owner)
    {
        var last = started;
        var task = owner.FirstTask;

        // A finally block may start or end other tasks, so the walk returns to the head after each
        // End. New tasks enter at the head: with last at 7, a task 8 started meanwhile is passed
        // over and task 5 behind it still ends.
        while (task is not null)
        {
            if (task.Number > last)
            {
                task = task.NextOfOwner;
            }
            else
            {
                End(task);
                task = owner.FirstTask;
            }
        }
    }

    public void End(StepTask task)
    {
        game.CheckThread();

        if (task.IsEnded)
        {
            return;
        }

        // Set before disposal, so that a finally block that stops its own task returns early
        // above.
        task.IsEnded = true;
        ended++;
        unlink(task);

        if (task.Phase != TaskPhase.Frame)
        {
            waitingIn[(int)task.Phase]--;
        }

        // An iterator must not be disposed in the middle of its MoveNext; step does it after its
        // loop.
        if (!task.Stepping)
        {
            disposeAll(task);
        }
    }

    private static void link(StepTask task)
    {
        task.NextOfOwner = task.Owner.FirstTask;

        if (task.NextOfOwner is not null)
        {
            task.NextOfOwner.PreviousOfOwner = task;
        }

        task.Owner.FirstTask = task;
    }

    private static void unlink(StepTask task)
    {
        if (task.PreviousOfOwner is not null)
        {
            task.PreviousOfOwner.NextOfOwner = task.NextOfOwner;
        }
        else
        {
            task.Owner.FirstTask = task.NextOfOwner;
        }

        if (task.NextOfOwner is not null)
        {
            task.NextOfOwner.PreviousOfOwner = task.PreviousOfOwner;
        }

        task.NextOfOwner = task.PreviousOfOwner = null;
    }

    /// <summary>
    /// Goes from the innermost iterator outwards, as nested finally blocks would run. A failure is
    /// only logged, so the outer ones still get their turn.
    /// </summary>
    private static void disposeAll(StepTask task)
    {
        dispose(task, task.Running);

        while (task.Callers is { Count: > 0 } callers)
        {
            dispose(task, callers.Pop());
        }
    }

    private static void dispose(StepTask task, IEnumerator steps)
    {
        try
        {
            (steps as IDisposable)?.Dispose();
        }
        catch (Exception failure)
        {
            Log.Exception(failure, task.Owner);
        }
    }

    private void run(TaskPhase phase)
    {
        if (phase != TaskPhase.Frame && waitingIn[(int)phase] == 0)
        {
            return;
        }

        // Tasks that start during the walk come behind this end: they have taken their step.
        var end = tasks.Count;
        var frame = game.Clock.Frame;

        for (var i = 0; i < end; i++)
        {
            var task = tasks[i];

            // SteppedIn counts only in the Frame phase: a task that has just started waits for the
            // next frame, while one stepped in Frame can still go on at the end of the same frame.
            if (task.Phase != phase || task.IsEnded || (phase == TaskPhase.Frame && task.SteppedIn == frame))
            {
                continue;
            }

            // The question may have ended the task.
            if (task.WaitsFor is null || (isOver(task) && !task.IsEnded))
            {
                step(task);
            }
        }
    }

    private bool isOver(StepTask task)
    {
        try
        {
            return IsOver(task.WaitsFor, task, game.Clock);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, task.Owner);
            End(task);
            return false;
        }
    }

    private void step(StepTask task)
    {
        // Given back before the step, since waitFor counts the task anew if it produces another
        // such pause.
        if (task.Phase != TaskPhase.Frame)
        {
            waitingIn[(int)task.Phase]--;
            task.Phase = TaskPhase.Frame;
        }

        task.SteppedIn = game.Clock.Frame;
        task.WaitsFor = null;
        task.Stepping = true;

        // Entering a nested iterator or returning from one costs no frame.
        while (stepOnce(task))
        {
        }

        task.Stepping = false;

        if (task.IsEnded)
        {
            disposeAll(task);
        }
    }

    /// <summary>Takes one step of the innermost iterator. True while the task has more to do without waiting.</summary>
    private bool stepOnce(StepTask task)
    {
        var steps = task.Running;
        var failed = false;
        object? produced = null;
        bool goesOn;

        try
        {
            goesOn = steps.MoveNext();

            if (goesOn)
            {
                produced = steps.Current;
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure, task.Owner);
            failed = true;
            goesOn = false;
        }

        // Stopped from within its own step: what it produced is dropped.
        if (task.IsEnded)
        {
            return false;
        }

        if (!goesOn)
        {
            if (task.Callers is not { Count: > 0 } callers)
            {
                // Stepping is still set here, so step disposes the iterators.
                End(task);
                return false;
            }

            dispose(task, steps);
            task.Running = callers.Pop();

            // Whoever waited for a failed iterator goes on in the next frame.
            return !failed;
        }

        if (produced is IEnumerator nested)
        {
            (task.Callers ??= new Stack<IEnumerator>()).Push(steps);
            task.Running = nested;
            return true;
        }

        waitFor(task, produced);
        return false;
    }

    private void waitFor(StepTask task, object? produced)
    {
        task.WaitsFor = produced;

        if (produced is Pause pause)
        {
            // Frames(3) produced in frame 10 sets Until to 13. Frames(0) sets it to 10, yet goes
            // on in frame 11, because run passes over a task already stepped in this frame.
            pause.Begin(task, game.Clock);

            if (task.Phase != TaskPhase.Frame)
            {
                waitingIn[(int)task.Phase]++;
            }
        }
    }

    private void dropEnded()
    {
        if (ended > 0)
        {
            tasks.RemoveAll(static task => task.IsEnded);
            ended = 0;
        }
    }
}
