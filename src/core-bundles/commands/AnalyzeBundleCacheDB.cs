using System.Collections;
using vrk.core.bundles.cache;

namespace vrk.core.bundles.commands;

/// <summary>Sorts the bundles of manifests by when they were last needed on this device.</summary>
public sealed class AnalyzeBundleCacheDB(IEnumerable<AssetBundleManifest> manifests) : Command
{
    /// <summary>In seconds: a bundle goes that much earlier than it has to.</summary>
    private const long ExpirationSafetyThreshold = 24 * 60 * 60;

    /// <summary>Those that nobody has needed for long.</summary>
    public List<SerializedAssetBundleDescriptor> ExpiredCachedBundles { get; } = [];

    /// <summary>Those that were needed lately, from the longest ago to the last.</summary>
    public List<SerializedAssetBundleDescriptor> ValidCachedBundles { get; private set; } = [];

    /// <summary>Those that were never needed.</summary>
    public List<SerializedAssetBundleDescriptor> NewBundles { get; } = [];

    /// <summary>The names of bundles that were needed once and are in no manifest any more.</summary>
    public List<string> StaleBundles { get; private set; } = [];

    protected override IEnumerator execute()
    {
        var timestamps = BundleCache.GetUsageTimestamps();
        var oldest = Engine.Current.Host.Now.ToUnixTimeSeconds() - (BundleCache.ExpirationDelay - ExpirationSafetyThreshold);
        var known = new HashSet<string>();

        foreach (var bundle in manifests.SelectMany(static manifest => manifest.bundles))
        {
            var list = !timestamps.TryGetValue(bundle.CacheName, out var used) ? NewBundles
                : used < oldest ? ExpiredCachedBundles
                : ValidCachedBundles;
            list.Add(bundle);
            known.Add(bundle.CacheName);
        }

        ValidCachedBundles = [.. ValidCachedBundles.OrderBy(bundle => timestamps[bundle.CacheName])];
        StaleBundles = [.. timestamps.Keys.Where(name => !known.Contains(name))];
        yield break;
    }
}
