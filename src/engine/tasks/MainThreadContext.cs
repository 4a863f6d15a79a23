using System.Collections.Concurrent;

namespace vrk.engine.tasks;

/// <summary>
/// Brings work from other threads to the main thread, once per frame. What the work posts itself waits for the next frame.
/// </summary>
public sealed class MainThreadContext : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> posted = [];
    private readonly Thread mainThread = Thread.CurrentThread;

    public bool IsMainThread => Thread.CurrentThread == mainThread;

    public override void Post(SendOrPostCallback d, object? state) => posted.Enqueue((d, state));

    /// <summary>Runs the work at once on the main thread; from another thread, waits until the next frame has run it.</summary>
    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsMainThread)
        {
            d(state);
            return;
        }

        using var done = new ManualResetEventSlim();
        Exception? failure = null;

        Post(
            _ =>
            {
                try
                {
                    d(state);
                }
                catch (Exception thrown)
                {
                    failure = thrown;
                }

                done.Set();
            },
            null);

        done.Wait();

        if (failure is not null)
        {
            throw new InvalidOperationException("Work sent to the main thread failed.", failure);
        }
    }

    public override SynchronizationContext CreateCopy() => this;

    internal void Run()
    {
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var next); left--)
        {
            try
            {
                next.Work(next.State);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }
}
