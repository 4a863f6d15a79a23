using System.Collections;
using vrk.core.bundles.caching;
using vrk.engine.drawing;

namespace vrk.core.bundles;

/// <summary>Loads a picture, or one of those that lie under the name of a larger one.</summary>
/// <param name="source">For whom.</param>
public sealed class SpriteBundleLoader(IReferenceTracker source) : BundledLoader(stateChangedCallback: null)
{
    private const string SPRITENAMEFORMAT = "{0}_{1}";

    /// <summary>Null until it is loaded.</summary>
    public Picture? Asset => (Picture?)Found;

    public void LoadAsset(string name) => Load(new AssetName(name), forceNonSync: false);

    /// <param name="cropName">The picture's name.</param>
    /// <param name="baseAssetName">The name that it lies under.</param>
    /// <param name="useSpriteNameFormating">Whether the picture's own name begins with that.</param>
    public void LoadAsset(string cropName, string baseAssetName, bool useSpriteNameFormating = true) =>
        Load(createAssetName(cropName, baseAssetName, useSpriteNameFormating), forceNonSync: false);

    public IEnumerator LoadAndWait(string name) => LoadAndWait(new AssetName(name), forceNonSync: false);

    /// <inheritdoc cref="LoadAsset(string, string, bool)"/>
    public IEnumerator LoadAndWait(string cropName, string baseAssetName, bool useSpriteNameFormating) =>
        LoadAndWait(createAssetName(cropName, baseAssetName, useSpriteNameFormating), forceNonSync: false);

    private protected override IAssetReference makeReference(AssetCacheProvider provider) => provider.GetSpriteReference(source);

    private static AssetName createAssetName(string cropName, string baseName, bool useSpriteNameFormating) =>
        new(
            useSpriteNameFormating ? string.Format(System.Globalization.CultureInfo.InvariantCulture, SPRITENAMEFORMAT, baseName, cropName) : cropName,
            baseName);
}
