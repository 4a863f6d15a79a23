using System.Text;
using vrk.core.binding.instantiation;

namespace vrk.core.pooling;

/// <summary>Pools for several templates. Copies of a template without one are made and destroyed as needed.</summary>
public sealed class PrefabPoolGroup<T>
    where T : Component
{
    private readonly Dictionary<T, PrefabPool<T>> poolLookup = [];

    public PrefabPoolGroup(IEnumerable<PrefabPool<T>> pools)
    {
        foreach (var pool in pools)
        {
            AddPool(pool);
        }
    }

    public bool HasPool(T prefab) => poolLookup.ContainsKey(prefab);

    /// <summary>Of several pools for one template the first stays.</summary>
    public void AddPool(PrefabPool<T> pool) => poolLookup.TryAdd(pool.Prefab, pool);

    /// <returns>A copy below the node. Without a pool it is as active as the template.</returns>
    public T Request(T prefab, Transform target)
    {
        if (!prefab.Exists())
        {
            Log.Error("Null prefab requested in PrefabPoolGrouping, unsupported");
        }

        return poolLookup.TryGetValue(prefab, out var pool)
            ? pool.Request(target)
            : InstantiateUtil.Instantiate(prefab, target, zeroTransform: true);
    }

    /// <summary>Takes a copy of the template back.</summary>
    public void Release(T prefab, T instance)
    {
        if (!prefab.Exists())
        {
            Log.Error("Null prefab to be released in PrefabPoolGrouping, unsupported");
        }

        if (poolLookup.TryGetValue(prefab, out var pool))
        {
            pool.Release(instance);
        }
        else
        {
            GameObjectUtil.Destroy(instance.Object);
        }
    }

    public void EmptyPool(T prefab)
    {
        if (poolLookup.TryGetValue(prefab, out var pool))
        {
            pool.EmptyPool();
        }
    }

    public void EmptyAllPools()
    {
        foreach (var pool in poolLookup.Values)
        {
            pool.EmptyPool();
        }
    }

    public string GetStatistics()
    {
        var text = new StringBuilder();

        foreach (var pool in poolLookup.Values)
        {
            text.Append(pool.GetStatistics()).Append('\n');
        }

        return text.ToString();
    }
}
