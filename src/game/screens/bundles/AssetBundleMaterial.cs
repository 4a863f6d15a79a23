using vrk.core.loader;
using vrk.engine.drawing;

namespace vantrel.bundles;

/// <summary>Draws an image through a material that is loaded by its name, and says so.</summary>
public sealed class AssetBundleMaterial : AssetBundleImage<Material>
{
    [Authored]
    public SceneEvent<Material> OnMaterialUpdated { get; } = new();

    protected override Task<Material?> load(string asset) => Loader.LoadAsync<Material>(asset, this);

    protected override void show(Material asset)
    {
        if (ImageRef.Exists())
        {
            ImageRef.Material = asset;
        }

        OnMaterialUpdated.Invoke(asset);
    }

    protected override void OnDestroyed() => OnMaterialUpdated.RemoveAllListeners();
}
