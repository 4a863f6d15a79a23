using vrk.core.Z4bundles.bundlemanager;

namespace vrk.z4bundles.bundles;

/// <summary>Follows the dependencies of a manifest from bundle to bundle, through circles too.</summary>
internal sealed class BundleNeeds
{
    private readonly Dictionary<string, AssetBundleDescriptor> descriptors;

    /// <summary>What all assets of a bundle name together.</summary>
    private readonly Dictionary<AssetBundleDescriptor, AssetBundleDescriptor[]> direct = [];

    private readonly HashSet<AssetBundleDescriptor> seen = [];
    private readonly List<AssetBundleDescriptor> reached = [];

    public BundleNeeds(Dictionary<string, AssetBundleDescriptor> descriptors, IReadOnlyList<SerializedAssetBundleDescriptor> bundles)
    {
        this.descriptors = descriptors;

        foreach (var bundle in bundles)
        {
            direct[descriptors[bundle.name]] = [.. (bundle.@as ?? []).SelectMany(namedBy).Distinct()];
        }
    }

    /// <summary>All bundles that the asset needs, in the order in which they are come across.</summary>
    public AssetBundleDescriptor[] Of(SerializedAssetBundleDescriptor.Asset asset) => collect(namedBy(asset));

    /// <summary>All other bundles that the bundle needs.</summary>
    public AssetBundleDescriptor[] Of(SerializedAssetBundleDescriptor bundle)
    {
        var self = descriptors[bundle.name];
        return [.. collect(direct[self]).Where(other => other != self)];
    }

    private IEnumerable<AssetBundleDescriptor> namedBy(SerializedAssetBundleDescriptor.Asset asset) =>
        (asset.d ?? []).Select(name => descriptors[name]);

    private AssetBundleDescriptor[] collect(IEnumerable<AssetBundleDescriptor> first)
    {
        seen.Clear();
        reached.Clear();
        walk(first);
        return [.. reached];
    }

    private void walk(IEnumerable<AssetBundleDescriptor> bundles)
    {
        foreach (var bundle in bundles)
        {
            if (seen.Add(bundle))
            {
                reached.Add(bundle);
                walk(direct[bundle]);
            }
        }
    }
}
