using vrk.core.bundles.cache;

namespace vrk.core.bundles;

/// <summary>All bundles of a branch, as the content host lists them.</summary>
public sealed class AssetBundleManifest
{
    /// <summary>May be empty. Null shows that something else was read, and such a manifest is not installed.</summary>
    [JsonName("bundles")]
    public SerializedAssetBundleDescriptor[] bundles { get; set; } = null!;

    public override string ToString() => $"bundles: {string.Join<SerializedAssetBundleDescriptor>(", ", bundles)}";
}
