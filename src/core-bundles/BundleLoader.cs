using System.Collections;
using System.Globalization;
using vrk.core.bundles.caching;

namespace vrk.core.bundles;

/// <summary>Loads an asset or a template.</summary>
/// <param name="source">For whom.</param>
/// <param name="assetPathFormat">How names of assets are made of those that are asked for, with {0} for them; null where both are the same.</param>
/// <param name="stateChangedCallback">Called when the state or the asset is another one.</param>
public sealed class BundleLoader<T>(IReferenceTracker source, string? assetPathFormat = null, Action? stateChangedCallback = null)
    : BaseBundleLoader<T>(source, stateChangedCallback)
    where T : class
{
    /// <param name="name">Empty to have no asset.</param>
    public void LoadAsset(string? name)
    {
        if (name.IsEmpty())
        {
            Clear();
        }
        else
        {
            Load(createAssetName(name), forceNonSync: false);
        }
    }

    /// <inheritdoc cref="LoadAsset"/>
    public IEnumerator LoadAndWait(string? name)
    {
        if (name.IsEmpty())
        {
            Clear();
            yield break;
        }

        foreach (var step in LoadAndWait(createAssetName(name), forceNonSync: false))
        {
            yield return step;
        }
    }

    private AssetName createAssetName(string name) =>
        new(assetPathFormat is null ? name : string.Format(CultureInfo.InvariantCulture, assetPathFormat, name));
}
