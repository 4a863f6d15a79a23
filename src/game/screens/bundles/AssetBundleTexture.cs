/*
 * Loads a picture through the base class, which drops missing or outdated results before show is
 * reached, then puts it on the image and tells the listeners.
 */
using vrk.core.loader;
using vrk.engine.drawing;

namespace vantrel.bundles;

/// <summary>Shows a picture that is loaded by its name, and says so.</summary>
public sealed class AssetBundleTexture : AssetBundleImage<Picture>
{
    [Authored]
    public SceneEvent<Picture> OnTextureUpdated { get; } = new();

    protected override Task<Picture?> load(string asset) => Loader.LoadAsync<Picture>(asset, this);

    protected override void show(Picture asset)
    {
        if (ImageRef.Exists())
        {
            ImageRef.Picture = asset;
        }

        // Listeners are told even when there is no image to fill.
        OnTextureUpdated.Invoke(asset);
    }

    protected override void OnDestroyed() => OnTextureUpdated.RemoveAllListeners();
}
