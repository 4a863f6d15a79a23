using System.Collections;

namespace vrk.core.commands;

/// <summary>
/// Runs an operation together with the operations that it produces, by the engine's rules, instead of leaving these to
/// whoever runs it: so that it takes a step in every frame in which one of them does, and can be given up as a whole. Whoever
/// waits for it goes on in the next frame then.
/// </summary>
internal sealed class WholeOperation(IEnumerator operation) : IEnumerator, IDisposable
{
    private readonly Stack<IEnumerator> running = new([operation]);

    public object? Current { get; private set; }

    public bool MoveNext()
    {
        while (running.TryPeek(out var innermost))
        {
            try
            {
                if (!innermost.MoveNext())
                {
                    dispose(running.Pop());
                    continue;
                }
            }
            catch (Exception failure) when (running.Count > 1)
            {
                // Whoever waited for it goes on in the next frame.
                Log.Exception(failure);
                dispose(running.Pop());
                Current = null;
                return true;
            }

            var produced = innermost.Current;

            if (produced is not IEnumerator nested)
            {
                Current = Pause.OrUntil(produced, isOver);
                return true;
            }

            running.Push(nested);
        }

        return false;
    }

    public void Reset() => throw new NotSupportedException();

    public void Dispose()
    {
        while (running.TryPop(out var innermost))
        {
            dispose(innermost);
        }
    }

    private bool isOver() => running.Count == 0;

    /// <summary>A fault in the clean-up of one must not keep the others from theirs.</summary>
    private static void dispose(IEnumerator steps)
    {
        try
        {
            (steps as IDisposable)?.Dispose();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}
