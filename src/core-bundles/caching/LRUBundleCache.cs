namespace vrk.core.bundles.caching;

/// <summary>
/// Keeps bundles open that nothing uses at the moment, by their unique IDs. What has been here longest makes room for others.
/// </summary>
/// <param name="capacity">How many are kept.</param>
/// <param name="onRemoveCallback">Gets what had to make room.</param>
public sealed class LRUBundleCache(int capacity, Action<AssetBundleRequest> onRemoveCallback)
{
    private readonly Dictionary<int, LinkedListNode<LRUCacheItem>> cacheMap = [];
    private readonly LinkedList<LRUCacheItem> lruList = new();

    public int Capacity { get; private set; } = capacity;

    /// <summary>Takes a bundle in as the latest one, or moves it there.</summary>
    public void Add(int key, AssetBundleRequest val)
    {
        Remove(key);

        if (Capacity < 1)
        {
            onRemoveCallback(val);
            return;
        }

        if (cacheMap.Count >= Capacity)
        {
            RemoveFirst();
        }

        cacheMap.Add(key, lruList.AddLast(new LRUCacheItem(key, val)));
    }

    /// <summary>Gives a bundle back to those who use it again.</summary>
    public void Remove(int key)
    {
        if (cacheMap.Remove(key, out var node))
        {
            lruList.Remove(node);
        }
    }

    /// <summary>Drops the bundle that has been here longest.</summary>
    public void RemoveFirst()
    {
        var item = lruList.First!.Value;
        Remove(item.Key);
        onRemoveCallback(item.Value);
    }

    public void ChangeCapacity(int newCapacity)
    {
        Capacity = newCapacity;

        while (cacheMap.Count > Math.Max(Capacity, 0))
        {
            RemoveFirst();
        }
    }

    public List<int> GetCachedRequests() => [.. cacheMap.Keys];

    private readonly record struct LRUCacheItem(int Key, AssetBundleRequest Value);
}
