using System.Collections;

namespace vrk.core.commands;

/// <summary>
/// Lets asynchronous functions await what commands can wait for: <c>await Pause.Seconds(1);</c> or <c>await new Wait(1);</c>
/// It runs on the scene's executor, and the function goes on on the main thread, whichever thread it was on. If the scene
/// ends before, the function sees an <see cref="OperationCanceledException"/>.
/// </summary>
public static class EnumeratorAwaitExtensions
{
    public static SimpleKorrinSafeAwaiter GetAwaiter(this Pause instruction) => GetAwaiterReturnVoid(instruction);

    /// <summary>The await gives the operation itself.</summary>
    public static SimpleKorrinSafeAwaiter<T> GetAwaiter<T>(this T operation)
        where T : Operation => GetAwaiterReturnSelf(operation);

    /// <summary>The await gives the operation's last value.</summary>
    public static SimpleKorrinSafeAwaiter<T> GetAwaiter<T>(this IEnumerator<T> operation) => run<T>(operation);

    /// <inheritdoc cref="GetAwaiter{T}(IEnumerator{T})"/>
    public static SimpleKorrinSafeAwaiter<object> GetAwaiter(this IEnumerator operation) => run<object>(operation);

    /// <summary>For anything that a step can produce.</summary>
    public static SimpleKorrinSafeAwaiter GetAwaiterReturnVoid(object instruction)
    {
        var awaiter = new SimpleKorrinSafeAwaiter();
        start(awaiter, () => wait(instruction, awaiter, () => awaiter.Complete(null)));
        return awaiter;
    }

    /// <inheritdoc cref="GetAwaiterReturnVoid"/>
    public static SimpleKorrinSafeAwaiter<T> GetAwaiterReturnSelf<T>(T instruction)
        where T : class
    {
        var awaiter = new SimpleKorrinSafeAwaiter<T>();
        start(awaiter, () => wait(instruction, awaiter, () => awaiter.Complete(instruction, null)));
        return awaiter;
    }

    private static SimpleKorrinSafeAwaiter<T> run<T>(IEnumerator operation)
    {
        var awaiter = new SimpleKorrinSafeAwaiter<T>();
        start(awaiter, () => new AwaiterCommand<T>(operation, awaiter));
        return awaiter;
    }

    private static IEnumerator wait(object instruction, SimpleKorrinSafeAwaiter awaiter, Action complete)
    {
        try
        {
            yield return instruction;
            complete();
        }
        finally
        {
            awaiter.Complete(new OperationCanceledException($"{instruction} was given up."));
        }
    }

    private static void start(SimpleKorrinSafeAwaiter awaiter, Func<IEnumerator> make) =>
        SyncContextUtil.RunOnKorrinScheduler(() =>
        {
            try
            {
                CommandUtil.Execute(make());
            }
            catch (Exception failure)
            {
                awaiter.Complete(failure);
            }
        });
}
