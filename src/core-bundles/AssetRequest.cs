using vrk.core.bundles.cache;
using vrk.core.errors;

namespace vrk.core.bundles;

/// <summary>Takes an asset or a template out of a bundle.</summary>
/// <param name="assetName">Its name.</param>
/// <param name="descriptor">The bundle that it is in.</param>
/// <param name="bundleManager">The scene's.</param>
/// <param name="asyncGet">Whether the asset's file is read while the game goes on, once the bundle is open.</param>
public class AssetRequest<T>(AssetName assetName, AssetBundleDescriptor descriptor, BundleManager bundleManager, bool asyncGet)
    : BundledThingRequest(assetName, descriptor, bundleManager), IAssetRequest<T>
    where T : class
{
    private readonly BundleManager bundleManager = bundleManager;

    public T? Asset { get; private set; }

    protected sealed override Operation? readAhead(AssetBundleRequest bundle) => asyncGet ? bundle.GetAsync<T>(AssetName.RequestName) : null;

    protected sealed override ErrorInfo take(AssetBundleRequest bundle)
    {
        Asset = find(bundle);

        if (Asset.Exists())
        {
            return ErrorInfo.NONE;
        }

        if (bundleManager.UseVerboseLogging && bundle.Get<object>(AssetName.RequestName) is { } other)
        {
            Log.Warning($"Asset {AssetName.Name} is not of type {typeof(T).Name}. Asset Type is {other.GetType()}");
        }

        Log.Warning($"Could not find the asset {AssetName.Name} in bundle {bundle.URL}.");
        return bundle.IsDamaged<T>(AssetName.RequestName)
            ? AssetBundleErrorCodes.BUNDLE_CRC_MISMATCH
            : AssetBundleErrorCodes.BUNDLE_ASSET_MISSING_ERROR;
    }

    private protected virtual T? find(AssetBundleRequest bundle) => bundle.Get<T>(AssetName.RequestName);
}
