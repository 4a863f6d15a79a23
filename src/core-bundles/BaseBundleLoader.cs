/*
 * Ties the untyped result of BundledLoader to one asset type and one reference tracker.
 */
using vrk.core.bundles.caching;

namespace vrk.core.bundles;

/// <inheritdoc/>
public class BaseBundleLoader<T>(IReferenceTracker source, Action? stateChangedCallback = null) : BundledLoader(stateChangedCallback)
    where T : class
{
    /// <summary>Null until it is loaded.</summary>
    public T? Asset => (T?)Found;

    /// <summary>
    /// Asks for T because Asset casts Found to T, which throws for another type.
    /// </summary>
    private protected override IAssetReference makeReference(AssetCacheProvider provider) => provider.GetReference<T>(source);
}
