/*
 * Loads a scene through the asset requester and counts its bundle as used by the manual tracker,
 * which also serves as the base class's source.
 */
namespace vrk.core.bundles.caching;

/// <summary>Holds the bundle of a scene, until a scene with the tracker's name has been unloaded.</summary>
public sealed class SceneReference(ManualReferenceTracker source) : BundledReference(source), ISceneReference
{
    public new string? Asset => (string?)base.Asset;

    private protected override BundledThingRequest makeRequest(AssetRequester requester, AssetName assetName, AssetBundleDescriptor descriptor) =>
        requester.GetScene(assetName, descriptor);

    private protected override (object Asset, int InstanceID) take(BundledThingRequest request)
    {
        // The cast holds because makeRequest gets its request from GetScene.
        var scene = (SceneRequest)request;
        return (scene.Asset!, scene.AssetInstanceID);
    }

    /// <summary>
    /// Counts under the manual tracker from the constructor, with the instance ID that take
    /// returned.
    /// </summary>
    private protected override void count(AssetRefCounter counter, int instanceID, AssetBundleDescriptor descriptor, AssetName assetName) =>
        counter.AddReference(source, instanceID, descriptor, assetName);
}
