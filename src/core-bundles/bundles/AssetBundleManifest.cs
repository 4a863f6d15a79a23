using vrk.core.data.JSON;
using vrk.core.Z4bundles.bundlemanager;

namespace vrk.z4bundles.bundles;

/// <summary>All bundles of a branch, as the content host lists them.</summary>
public sealed class AssetBundleManifest
{
    [JsonName("bundles")]
    public SerializedAssetBundleDescriptor[] bundles { get; set; } = [];

    public override string ToString() => $"bundles: {string.Join<SerializedAssetBundleDescriptor>(", ", bundles)}";
}
