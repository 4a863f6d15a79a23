using vrk.engine.drawing;

namespace vrk.core.bundles;

/// <summary>Takes a picture out of a bundle, or the one of its name among those that lie under the name of a larger one.</summary>
public sealed class SpriteRequest(AssetName assetName, AssetBundleDescriptor descriptor, BundleManager bundleManager, bool asyncGet)
    : AssetRequest<Picture>(assetName, descriptor, bundleManager, asyncGet)
{
    private protected override Picture? find(AssetBundleRequest bundle)
    {
        var pictures = bundle.GetAll<Picture>(AssetName.RequestName) ?? [];
        var index = Array.FindIndex(pictures, isMeant);
        return index >= 0 ? pictures[index] : pictures.FirstOrDefault();
    }

    private bool isMeant(Picture picture) =>
        Path.GetFileName(picture.Name).ToLower(TextLocalization.EnglishCulture) == AssetName.Name;
}
