using vrk.core.bundles.cache;

namespace vrk.core.bundles;

/// <summary>Follows the dependencies of a manifest from bundle to bundle, through circles too.</summary>
internal sealed class BundleNeeds
{
    private readonly Dictionary<string, AssetBundleDescriptor> descriptors;

    /// <summary>What all assets of a bundle name together.</summary>
    private readonly Dictionary<AssetBundleDescriptor, AssetBundleDescriptor[]> direct = [];

    /// <summary>Each bundle with all that it leads to, in the order in which that is come across.</summary>
    private readonly Dictionary<AssetBundleDescriptor, AssetBundleDescriptor[]> ways = [];

    private readonly HashSet<AssetBundleDescriptor> seen = [];
    private readonly List<AssetBundleDescriptor> reached = [];

    public BundleNeeds(Dictionary<string, AssetBundleDescriptor> descriptors, IReadOnlyList<SerializedAssetBundleDescriptor> bundles)
    {
        this.descriptors = descriptors;

        foreach (var bundle in bundles)
        {
            direct[descriptors[bundle.name]] =
                [.. (bundle.@as ?? []).SelectMany(static asset => asset.d ?? []).Distinct().Select(name => descriptors[name])];
        }

        foreach (var bundle in direct.Keys)
        {
            begin();
            walk(bundle);
            ways[bundle] = [.. reached];
        }
    }

    /// <summary>All other bundles that the bundle needs.</summary>
    public AssetBundleDescriptor[] Of(AssetBundleDescriptor bundle) => ways[bundle][1..];

    /// <summary>All bundles that the asset needs.</summary>
    public AssetBundleDescriptor[] Of(SerializedAssetBundleDescriptor.Asset asset)
    {
        if (asset.d is null or [])
        {
            return [];
        }

        if (asset.d is [var single])
        {
            return ways[descriptors[single]];
        }

        begin();

        foreach (var name in asset.d)
        {
            foreach (var bundle in ways[descriptors[name]])
            {
                reach(bundle);
            }
        }

        return [.. reached];
    }

    private void begin()
    {
        seen.Clear();
        reached.Clear();
    }

    private bool reach(AssetBundleDescriptor bundle)
    {
        if (!seen.Add(bundle))
        {
            return false;
        }

        reached.Add(bundle);
        return true;
    }

    private void walk(AssetBundleDescriptor bundle)
    {
        if (reach(bundle))
        {
            foreach (var next in direct[bundle])
            {
                walk(next);
            }
        }
    }
}
