/*
 * Runs deeds one at a time on a background thread while the caller waits. Do hands a deed over
 * under the lock and sleeps until run has set it back to null. The thread invokes it holding that
 * same lock, and lets go only while it waits for the next. What a deed throws is kept in a field
 * and thrown again at the caller.
 */
using System.Runtime.ExceptionServices;

namespace vantrel.testing.curious;

/// <summary>A thread on which one game lives. Whoever has something done there waits for it, so no two games run at the same time.</summary>
internal sealed class OwnThread : IDisposable
{
    private readonly object turn = new();
    private Action? deed;
    private Exception? failure;
    private bool isOver;

    public OwnThread() => new Thread(run) { IsBackground = true }.Start();

    public void Do(Action what)
    {
        lock (turn)
        {
            (deed, failure) = (what, null);
            Monitor.PulseAll(turn);

            while (deed is not null)
            {
                Monitor.Wait(turn);
            }
        }

        if (failure is not null)
        {
            ExceptionDispatchInfo.Throw(failure);
        }
    }

    public void Dispose()
    {
        lock (turn)
        {
            isOver = true;
            Monitor.PulseAll(turn);
        }
    }

    private void run()
    {
        lock (turn)
        {
            while (!isOver)
            {
                try
                {
                    // Tried before the first wait: a deed handed over before this thread had the
                    // lock would otherwise have missed its pulse.
                    deed?.Invoke();
                }
                catch (Exception thrown)
                {
                    failure = thrown;
                }

                deed = null;
                Monitor.PulseAll(turn);
                Monitor.Wait(turn);
            }
        }
    }
}
