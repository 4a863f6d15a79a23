using System.Collections;

namespace vrk.core.commands;

/// <summary>Waits for a background task, and fails if it failed or was cancelled.</summary>
public class TaskCommand<T>(Task<T> task) : Command
{
    /// <summary>What the task came to, once the command has completed.</summary>
    public T? Result { get; private set; }

    protected override IEnumerator execute()
    {
        while (!task.IsCompleted)
        {
            yield return null;
        }

        Result = task.FinishedResult();
    }
}
