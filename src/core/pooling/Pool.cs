namespace vrk.core.pooling;

/// <summary>Keeps released items for the next caller. Each item handed out is released once; the pool does not check.</summary>
public sealed class Pool<T>
{
    private readonly Stack<T> pool;
    private readonly Func<T> constructor;
    private readonly Action<T>? resetMethod;
    private readonly Action<T>? overflowMethod;
    private readonly uint? maxPoolSize;
    private int spawnedItems;

    /// <param name="constructor">Makes an item when no spare is left.</param>
    /// <param name="resetMethod">Runs on every released item, also on one that does not fit.</param>
    /// <param name="maxPoolSize">The most spares kept; null for no limit.</param>
    /// <param name="overflowMethod">Receives a released item that does not fit.</param>
    /// <param name="preloadCount">Spares made at once.</param>
    public Pool(
        Func<T> constructor,
        Action<T>? resetMethod = null,
        uint? maxPoolSize = null,
        Action<T>? overflowMethod = null,
        uint preloadCount = 0)
    {
        ArgumentNullException.ThrowIfNull(constructor);

        if (preloadCount > maxPoolSize)
        {
            throw new ArgumentOutOfRangeException(nameof(preloadCount), "Greater than maxPoolSize!");
        }

        this.constructor = constructor;
        this.resetMethod = resetMethod;
        this.maxPoolSize = maxPoolSize;
        this.overflowMethod = overflowMethod;
        pool = new Stack<T>(checked((int)preloadCount));

        for (var i = 0; i < preloadCount; i++)
        {
            pool.Push(constructor());
        }
    }

    public T Get()
    {
        var item = pool.TryPop(out var spare) ? spare : constructor();
        spawnedItems++;
        return item;
    }

    public void Release(T item)
    {
        resetMethod?.Invoke(item);

        if (pool.Count >= maxPoolSize)
        {
            overflowMethod?.Invoke(item);
        }
        else
        {
            pool.Push(item);
        }

        spawnedItems--;
    }

    /// <summary>Gives up all spares, the last released first, each to the handler if there is one.</summary>
    public void Empty(Action<T>? itemHandler = null)
    {
        while (pool.TryPop(out var item))
        {
            itemHandler?.Invoke(item);
        }
    }

    public string GetStatistics() => $"spawned:{spawnedItems}, unspawned:{pool.Count}";
}
