using vrk.core.loader;
using vrk.engine.drawing;

namespace vantrel.bundles;

/// <summary>Shows a sprite that is loaded by its name.</summary>
public sealed class AssetBundleSprite : AssetBundleImage<Picture>
{
    protected override Task<Picture?> load(string asset) => Loader.LoadSpriteAsync(asset, context: this);

    protected override void show(Picture asset)
    {
        if (ImageRef.Exists())
        {
            ImageRef.Picture = asset;
        }
    }
}
