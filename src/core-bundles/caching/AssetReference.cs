/*
 * Supplies the typed request and the instance ID with which BundledReference loads, counts and
 * releases one asset.
 */
namespace vrk.core.bundles.caching;

/// <summary>Holds an asset or a template.</summary>
public class AssetReference<T>(IReferenceTracker source) : BundledReference(source), IAssetReference<T>
    where T : class
{
    public new T? Asset => (T?)base.Asset;

    private protected override BundledThingRequest? makeRequest(AssetRequester requester, AssetName assetName, AssetBundleDescriptor descriptor) =>
        requester.Get<T>(assetName, descriptor, asyncGet: false);

    private protected override (object Asset, int InstanceID) take(BundledThingRequest request)
    {
        // Load gets here only in the Loaded state. The cast below goes through object because T is
        // merely a class.
        var asset = ((IAssetRequest<T>)request).Asset!;
        return (asset, ((EngineObject)(object)asset).InstanceID);
    }
}
