namespace vrk.core.pooling;

/// <summary>
/// A scratch list for one scope: <c>using var found = PooledList&lt;Card&gt;.Get();</c>. Disposing clears it and hands it
/// to the next caller on the same thread, so it must not be touched afterwards.
/// </summary>
public sealed class PooledList<T> : List<T>, IDisposable
{
    private const int DEFAULT_MAX_SIZE = 10;

    [ThreadStatic]
    private static Spares? spares;

    private bool waiting;

    private PooledList()
    {
    }

    private static Spares Pool => spares ??= new Spares();

    public static PooledList<T> Get()
    {
        if (!Pool.Lists.TryDequeue(out var list))
        {
            return new PooledList<T>();
        }

        list.waiting = false;
        return list;
    }

    /// <summary>Drops every spare list.</summary>
    public static void ClearPool() => Pool.Lists.Clear();

    /// <summary>Sets how many spare lists are kept, and drops those above it.</summary>
    public static void SetMaxSize(int newMaxSize)
    {
        Pool.MaxSize = newMaxSize;

        while (Pool.Lists.Count > newMaxSize && Pool.Lists.TryDequeue(out _))
        {
        }
    }

    public void Dispose()
    {
        // A second call must not queue the list again: two callers would then share it.
        if (waiting)
        {
            return;
        }

        Clear();

        if (Pool.Lists.Count < Pool.MaxSize)
        {
            waiting = true;
            Pool.Lists.Enqueue(this);
        }
    }

    private sealed class Spares
    {
        public readonly Queue<PooledList<T>> Lists = new();
        public int MaxSize = DEFAULT_MAX_SIZE;
    }
}
