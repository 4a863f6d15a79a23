namespace vrk.core.pooling;

/// <summary>What a scene says about a pool.</summary>
public abstract class SerializedPrefabPoolDef<T>
    where T : Component
{
    [Authored]
    public T Prefab = null!;

    /// <summary>Copies made in advance.</summary>
    [Authored]
    public int InitialPoolSize;

    /// <summary>The most spares kept; negative for no limit.</summary>
    [Authored]
    public int MaxPoolSize;

    public PrefabPool<T> CreatePrefabPool(Transform poolRoot, Action<T>? initialize = null) =>
        new(initialize, Prefab, poolRoot, MaxPoolSize, InitialPoolSize);
}

/// <summary>For templates that show data.</summary>
public sealed class SubscriptionProviderPrefabPoolDef : SerializedPrefabPoolDef<SubscriptionProvider>;

/// <summary>For any template.</summary>
public sealed class UniversalPrefabPoolDef : SerializedPrefabPoolDef<Transform>;
