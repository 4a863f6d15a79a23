namespace vrk.engine.tasks;

public static class FinishedTasks
{
    /// <summary>
    /// What a background task came to, for a step-wise task that yielded it and goes on. Throws the exception that ended
    /// it. Never blocks: asking while it still runs is an error.
    /// </summary>
    public static T FinishedResult<T>(this Task<T> task)
    {
        if (!task.IsCompleted)
        {
            throw new InvalidOperationException("The task still runs. Yield it first, or await it.");
        }

#pragma warning disable RS0030 // It is over, so nothing waits here.
        return task.GetAwaiter().GetResult();
#pragma warning restore RS0030
    }
}
