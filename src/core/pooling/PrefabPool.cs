using vrk.core.binding.instantiation;

namespace vrk.core.pooling;

/// <summary>
/// Keeps copies of a template that are not needed at the moment, inactive below a holding node: showing one again costs much
/// less than making it.
/// </summary>
public sealed class PrefabPool<T>
    where T : Component
{
    private readonly Transform parent;
    private readonly Action<T>? initialize;
    private readonly Pool<T> pool;

    /// <param name="prefab">The template, which is deactivated so that its copies are inactive.</param>
    /// <param name="parent">The holding node.</param>
    /// <param name="maxSize">The most spares kept; negative for no limit.</param>
    /// <param name="preloadCount">Spares made at once.</param>
    public PrefabPool(T prefab, Transform parent, int maxSize = -1, int preloadCount = 0)
        : this(null, prefab, parent, maxSize, preloadCount)
    {
    }

    /// <inheritdoc cref="PrefabPool{T}(T,Transform,int,int)"/>
    /// <param name="initialize">Runs once on each new copy.</param>
    public PrefabPool(Action<T>? initialize, T prefab, Transform parent, int maxSize = -1, int preloadCount = 0)
    {
        Prefab = prefab;
        this.parent = parent;
        this.initialize = initialize;
        prefab.SetActive(false);
        pool = new Pool<T>(make, putAway, maxSize < 0 ? null : (uint)maxSize, destroy, (uint)Math.Max(preloadCount, 0));
    }

    public T Prefab { get; }

    /// <summary>An active copy, below the node if one is given.</summary>
    public T Request(Transform? target = null)
    {
        T instance;

        do
        {
            // Others may have destroyed a spare while it waited.
            instance = pool.Get();
        }
        while (!instance.Exists() || instance.Object.MarkedForDestruction);

        if (target.Exists())
        {
            instance.Transform.SetParent(target, keepWorldPose: false);
        }

        instance.SetActive(true);
        return instance;
    }

    public void Release(T instance) => pool.Release(instance);

    /// <summary>Destroys all spares.</summary>
    public void EmptyPool() => pool.Empty(destroy);

    public string GetStatistics() => $"{Prefab.Name} {pool.GetStatistics()}";

    private static void destroy(T instance)
    {
        if (instance.Exists())
        {
            GameObjectUtil.Destroy(instance.Object);
        }
    }

    private T make()
    {
        var instance = InstantiateUtil.Instantiate(Prefab, parent, zeroTransform: true);
        initialize?.Invoke(instance);
        return instance;
    }

    private void putAway(T instance)
    {
        if (instance.Exists())
        {
            instance.SetActive(false);
            instance.Transform.SetParent(parent, keepWorldPose: false);
        }
    }
}
