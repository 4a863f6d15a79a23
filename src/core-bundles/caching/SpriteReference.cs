/*
 * Replaces the request that an asset reference makes with one for a sprite, asked for with
 * asyncGet off.
 */
using vrk.engine.drawing;

namespace vrk.core.bundles.caching;

/// <summary>Holds a picture.</summary>
public sealed class SpriteReference(IReferenceTracker source) : AssetReference<Picture>(source), ISpriteReference
{
    private protected override BundledThingRequest? makeRequest(AssetRequester requester, AssetName assetName, AssetBundleDescriptor descriptor) =>
        requester.GetSprite(assetName, descriptor, asyncGet: false);
}
