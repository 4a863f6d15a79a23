using System.Collections;

namespace vrk.core.commands;

/// <summary>
/// Runs an operation for an asynchronous function, which gets its last value, or the exception that ended it, in the frame
/// after.
/// </summary>
public class AwaiterCommand<T>(IEnumerator toAwait, SimpleKorrinSafeAwaiter<T> awaiter) : Command
{
    private object? last;

    protected override IEnumerator execute()
    {
        using var open = toAwait as IDisposable;

        try
        {
            while (step())
            {
                yield return last;
            }

            yield return null;
            awaiter.Complete(last is T result ? result : default, null);
        }
        finally
        {
            awaiter.Complete(new OperationCanceledException($"{toAwait} was given up."));
        }
    }

    private bool step()
    {
        try
        {
            var goesOn = toAwait.MoveNext();
            last = goesOn ? toAwait.Current : last;
            return goesOn;
        }
        catch (Exception failure)
        {
            awaiter.Complete(failure);
            return false;
        }
    }
}
