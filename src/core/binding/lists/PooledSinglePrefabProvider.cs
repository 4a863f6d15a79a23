using vrk.core.pooling;

namespace vrk.core.binding.lists;

/// <summary>Lends rows that are all alike.</summary>
public class PooledSinglePrefabProvider : PooledPrefabProvider
{
    [Authored]
    private SubscriptionProvider prefab = null!;

    /// <summary>The most spare rows kept; negative for no limit.</summary>
    [Authored]
    private int maxPoolSize;

    /// <summary>Rows made in advance.</summary>
    [Authored]
    private int initialPoolSize;

    /// <summary>Where spare rows wait, if not below this object.</summary>
    [Authored]
    private Transform? defaultInstanceParent;

    private PrefabPool<SubscriptionProvider> prefabPool = null!;

    protected override void OnCreated()
    {
        var parent = defaultInstanceParent.Exists() ? defaultInstanceParent : Transform;
        prefabPool = new PrefabPool<SubscriptionProvider>(prefab, parent, maxPoolSize, initialPoolSize);
    }

    protected override PrefabPool<SubscriptionProvider> getPrefabPoolForData(DataComposition data) => prefabPool;
}
