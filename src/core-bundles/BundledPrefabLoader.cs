using vrk.core.bundles.caching;

namespace vrk.core.bundles;

/// <inheritdoc/>
/// <typeparam name="T">What the loader gives of the copy: the scene object, or one of its components.</typeparam>
/// <param name="transform">The copy's parent; null for the roots of the scene.</param>
/// <param name="worldSpace">Whether the copy is placed in the world, and not in its parent, as the template is.</param>
/// <param name="zero">Whether the copy is put at its parent's origin instead, with the parent's size.</param>
/// <param name="stateChangedCallback">Called when the state or the copy is another one.</param>
/// <param name="refTracker">For whom; null for the copy itself.</param>
public sealed class BundledPrefabLoader<T>(
    Transform? transform, bool worldSpace, bool zero, Action? stateChangedCallback = null, IReferenceTracker? refTracker = null)
    : DefaultLoader(stateChangedCallback)
    where T : class
{
    /// <summary>Null until there is a copy, and if it has no such component.</summary>
    public T? Asset => (T?)Found;

    /// <param name="name">Empty to have no copy.</param>
    public void LoadAsset(string? name)
    {
        if (name.IsEmpty())
        {
            Clear();
        }
        else
        {
            Load(name);
        }
    }

    private protected override IAssetReference makeReference(AssetCacheProvider provider) =>
        provider.GetPrefabReference<SceneObject>(transform, worldSpace, zero, refTracker);

    private protected override object? assign(object? loaded) =>
        loaded is T or null ? loaded : ((SceneObject)loaded).GetComponent<T>();
}
