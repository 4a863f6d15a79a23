using System.Collections;
using System.Runtime.ExceptionServices;

namespace vrk.core.commands;

/// <summary>Has commands and step-wise operations wait for background tasks.</summary>
public static class TaskExtensions
{
    /// <inheritdoc cref="TaskCommand{T}"/>
    public static TaskCommand<T> AsCommand<T>(this Task<T> task) => new(task);

    /// <summary>An operation that ends with the task. It fails if the task failed, not if it was cancelled.</summary>
    public static IEnumerator AsIEnumerator(this Task task)
    {
        while (!task.IsCompleted)
        {
            yield return null;
        }

        if (task.Exception is { } failure)
        {
            ExceptionDispatchInfo.Throw(failure.InnerException!);
        }
    }
}
