using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace vrk.core.commands;

/// <summary>
/// Lets an asynchronous function, on any thread, wait for something on the main thread, and continues it there. Only the
/// first completion counts.
/// </summary>
public class SimpleKorrinSafeAwaiter : INotifyCompletion
{
    /// <summary>Stands in the place of the continuation once there is nothing to wait for.</summary>
    private static readonly Action over = static () => { };

    private Exception? exception;
    private Action? _continuation;

    public bool IsCompleted => Volatile.Read(ref _continuation) == over;

    public void OnCompleted(Action continuation)
    {
        if (Interlocked.CompareExchange(ref _continuation, continuation, null) == over)
        {
            SyncContextUtil.RunOnKorrinScheduler(continuation);
        }
    }

    /// <param name="e">What the awaiting function is to see thrown; null for success.</param>
    public void Complete(Exception? e)
    {
        if (IsCompleted)
        {
            return;
        }

        exception = e;

        if (Interlocked.Exchange(ref _continuation, over) is { } continuation)
        {
            SyncContextUtil.RunOnKorrinScheduler(continuation);
        }
    }

    public void GetResult()
    {
        if (exception is not null)
        {
            ExceptionDispatchInfo.Throw(exception);
        }
    }
}

/// <inheritdoc/>
public class SimpleKorrinSafeAwaiter<T> : SimpleKorrinSafeAwaiter
{
    private T? _result;

    public void Complete(T? result, Exception? e)
    {
        if (!IsCompleted)
        {
            _result = result;
            Complete(e);
        }
    }

    public new T? GetResult()
    {
        base.GetResult();
        return _result;
    }
}
