using vrk.core.pooling;

namespace vrk.core.binding.lists;

/// <summary>Lends rows for data objects, and takes them back for the next.</summary>
public abstract class PooledPrefabProvider : Component
{
    private readonly Dictionary<SubscriptionProvider, PrefabPool<SubscriptionProvider>> instanceToPoolMap = [];

    /// <returns>An active row below the parent; null, and an error in the log, if there is no pool for the data.</returns>
    public SubscriptionProvider? GetPrefabInstanceForData(DataComposition data, Transform parentTransform)
    {
        if (getPrefabPoolForData(data) is not { } pool)
        {
            Log.Error($"Failed to get a valid prefab instance for data:\n{data}", this);
            return null;
        }

        var instance = pool.Request(parentTransform);
        instanceToPoolMap.Add(instance, pool);
        return instance;
    }

    public void ReleasePrefabInstance(SubscriptionProvider instance)
    {
        ArgumentNullException.ThrowIfNull(instance);

        if (instanceToPoolMap.Remove(instance, out var pool))
        {
            pool.Release(instance);
        }
        else
        {
            Log.Error($"Tried to release a prefab instance {instance.Name}, which was not requested from this provider.", this);
        }
    }

    /// <summary>Whether the row was lent by this provider and not given back yet.</summary>
    internal bool Lends(SubscriptionProvider instance) => instanceToPoolMap.ContainsKey(instance);

    protected abstract PrefabPool<SubscriptionProvider>? getPrefabPoolForData(DataComposition data);
}
