using System.Collections;
using vrk.core.match.commands;

namespace vrk.core.commands;

/// <summary>
/// Runs commands strictly one after another. When one finishes, the next starts in the same frame. A command that fails is
/// logged, and the queue goes on.
/// </summary>
public class CommandQueue : Component, ICommandQueue
{
    protected readonly Queue<Command> queue = new();

    private CommandExecutor? executor;
    private StepTask? processing;

    /// <summary>What a first step taken in <see cref="Enqueue"/> produced, until the processing task has passed it on.</summary>
    private object? cachedYield;
    private bool isCachedYield;

    /// <summary>The command that runs. It may have finished in the meantime.</summary>
    public Command? CurrentCommand { get; private set; }

    public virtual bool Active => queue.Count > 0 || CurrentCommand is { Completed: false };

    /// <summary>How many commands wait.</summary>
    public int Count => queue.Count;

    /// <summary>The waiting commands, the next one first.</summary>
    public IEnumerable<Command> Queue => queue;

    public virtual void Enqueue(Command command)
    {
        if (Active)
        {
            queue.Enqueue(command);
            return;
        }

        logFirstStep(command);
        var before = CurrentCommand;

        // It may have been interrupted.
        before?.Dispose();

        // What the step itself enqueues has to wait for this command.
        CurrentCommand = command;

        if (command.MoveNext())
        {
            cachedYield = command.Current;
            isCachedYield = true;
        }
        else
        {
            CurrentCommand = before;
        }
    }

    public virtual bool Contains(Command? command) =>
        command is not null && (command == CurrentCommand ? !command.Completed : queue.Contains(command));

    public virtual void Clear() => queue.Clear();

    /// <summary>Runs when the component is created.</summary>
    protected virtual void awake()
    {
    }

    /// <summary>Runs before the first command is taken up.</summary>
    protected virtual void start()
    {
    }

    /// <summary>Gives up the current command, whatever it waits for.</summary>
    protected void dropCurrent()
    {
        isCachedYield = false;
        CurrentCommand?.Dispose();
        CurrentCommand = null;

        if (processing is { IsEnded: false })
        {
            processing.Stop();
            processing = StartTask(process());
        }
    }

    /// <summary>While this is true, waiting commands stay where they are. The current one runs on.</summary>
    protected virtual bool getIsDequeuePaused() => false;

    protected sealed override void OnCreated()
    {
        executor = Finder.FindOrThrow<CommandExecutor>();
        awake();
    }

    protected sealed override void OnStarted()
    {
        try
        {
            start();
        }
        finally
        {
            processing = StartTask(process());
        }
    }

    protected sealed override void OnEnabled()
    {
        // The task ended if the object was inactive meanwhile.
        if (processing is { IsEnded: true })
        {
            processing = StartTask(process());
        }
    }

    private static void logCommand(Command command) =>
        Log.Info(command is SequenceCommand sequence
            ? $"Executing:\n{sequence.LogMessage()}"
            : $"Executing: {command.GetType().FullName}.");

    private IEnumerator process()
    {
        try
        {
            while (true)
            {
                if (!takeUp())
                {
                    yield return null;
                }
                else if (isCachedYield)
                {
                    isCachedYield = false;
                    yield return cachedYield;
                }
                else if (step(CurrentCommand!))
                {
                    yield return CurrentCommand!.Current;
                }
            }
        }
        finally
        {
            CurrentCommand?.Dispose();
        }
    }

    /// <summary>Sees to it that there is an unfinished current command.</summary>
    private bool takeUp()
    {
        while (CurrentCommand is not { Completed: false })
        {
            // It may have been interrupted, even right after its first step.
            isCachedYield = false;
            CurrentCommand?.Dispose();

            if (queue.Count == 0 || getIsDequeuePaused())
            {
                CurrentCommand = null;
                return false;
            }

            CurrentCommand = queue.Dequeue();
        }

        return true;
    }

    private bool step(Command command)
    {
        logFirstStep(command);

        try
        {
            return command.MoveNext();
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
            return false;
        }
    }

    private void logFirstStep(Command command)
    {
        if (!command.Started && executor.Exists() && executor.LogExecutions)
        {
            logCommand(command);
        }
    }
}
