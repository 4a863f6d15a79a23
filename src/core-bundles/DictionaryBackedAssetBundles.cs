/*
 * Answers the manager's questions from four dictionaries: bundle names to descriptors, asset names
 * to the bundle that holds them, and bundles and assets to all that they need. initStorage makes
 * room, initializeDescriptors fills them with the help of BundleNeeds, and reset empties them. The
 * descriptors made here are shared by all four, so a change to one, such as to PrecacheOnDisk,
 * shows wherever it is handed out.
 */
using vrk.core.bundles.cache;

namespace vrk.core.bundles;

/// <summary>
/// Keeps what the manifests say in memory. All that a bundle or an asset needs is worked out when a manifest is installed, so
/// that loading an asset takes one look-up.
/// </summary>
public sealed class DictionaryBackedAssetBundles : BundleManager
{
    /// <summary>Where the kind of content ends and the name begins that categories list.</summary>
    private const int prefixLength = 6;

    private readonly Dictionary<string, AssetBundleDescriptor> bundlesToDescriptors = [];
    private readonly Dictionary<string, AssetBundleDescriptor> assetsToBundle = [];
    private readonly Dictionary<AssetBundleDescriptor, AssetBundleDescriptor[]> bundleToDependencies = [];
    private readonly Dictionary<string, AssetBundleDescriptor[]> assetToDependencies = [];

    /// <summary>
    /// Stays true after reset: doesAssetExistInManifest then answers false for all names instead of
    /// throwing.
    /// </summary>
    public bool StorageInitialized { get; private set; }

    protected override void initStorage(AssetBundleManifest manifest)
    {
        var assets = manifest.bundles.Sum(static bundle => bundle.@as?.Length ?? 0);
        bundlesToDescriptors.EnsureCapacity(manifest.bundles.Length);
        bundleToDependencies.EnsureCapacity(manifest.bundles.Length);
        assetsToBundle.EnsureCapacity(assets);
        assetToDependencies.EnsureCapacity(assets);
        StorageInitialized = true;
    }

    protected override void beginTransaction()
    {
    }

    protected override void endTransaction()
    {
    }

    protected override void reset()
    {
        bundlesToDescriptors.Clear();
        assetsToBundle.Clear();
        bundleToDependencies.Clear();
        assetToDependencies.Clear();
    }

    protected override void initializeDescriptors(IReadOnlyList<SerializedAssetBundleDescriptor> bundles)
    {
        // All descriptors must exist before BundleNeeds runs, since a bundle may need one that
        // comes later in the list. A needed name that isn't in this list makes it throw.
        foreach (var bundle in bundles)
        {
            bundlesToDescriptors[bundle.name] = new AssetBundleDescriptor(bundle);
        }

        var needs = new BundleNeeds(bundlesToDescriptors, bundles);

        foreach (var bundle in bundles)
        {
            var descriptor = bundlesToDescriptors[bundle.name];

            foreach (var asset in bundle.@as ?? [])
            {
                // An asset listed twice belongs to the bundle that comes last; both entries are
                // written together, so they agree.
                assetsToBundle[asset.a] = descriptor;
                assetToDependencies[asset.a] = needs.Of(asset);
            }

            // The bundle itself is left out here, but not from an asset's list. If A needs B and B
            // needs A, A's entry is [B], while an asset in A that names B gets [B, A].
            bundleToDependencies[descriptor] = needs.Of(descriptor);
        }
    }

    protected override AssetBundleDescriptor? getBasicDescriptorForAsset(string asset) => find(assetsToBundle, asset);

    protected override AssetBundleDescriptor[]? getDependenciesForAsset(string assetName) => find(assetToDependencies, assetName);

    protected override AssetBundleDescriptor? getBasicDescriptorForBundle(string bundleName) => bundlesToDescriptors.GetValueOrDefault(bundleName);

    protected override bool doesBundleExitsInManifest(string bundleName) => bundlesToDescriptors.ContainsKey(bundleName);

    protected override bool doesAssetExistInManifest(string assetName) =>
        StorageInitialized
            ? getBasicDescriptorForAsset(assetName) is not null
            : throw new InvalidOperationException("Asset descriptors are not yet initialized!");

    /// <summary>
    /// Throws for a descriptor that isn't installed, where the look-ups by name give null.
    /// </summary>
    protected override AssetBundleDescriptor[] getDependenciesForBundle(AssetBundleDescriptor bundle) => bundleToDependencies[bundle];

    /// <summary>
    /// A given bundle is in the result too if another one needs it: for A and B, where A needs B, B
    /// is returned.
    /// </summary>
    protected override IReadOnlyList<AssetBundleDescriptor> getDependenciesForBundles(IEnumerable<AssetBundleDescriptor> bundles) =>
        [.. bundles.SelectMany(getDependenciesForBundle).Distinct()];

    protected override void getDescriptorsForBundleLike(IEnumerable<string> partialNames, ISet<AssetBundleDescriptor> found)
    {
        // Each name starts with an empty text, so an empty partial would match nearly the whole
        // manifest.
        string[] partials = [.. partialNames.Where(static partial => partial.Length > 0)];

        foreach (var (name, descriptor) in bundlesToDescriptors)
        {
            // Compared from the seventh character on, with case: "hat" finds "abcdefhat_1", but
            // not "abcdefold_hat". Names of six characters or fewer don't match.
            if (name.Length > prefixLength && Array.Exists(partials, partial => name.AsSpan(prefixLength).StartsWith(partial, StringComparison.Ordinal)))
            {
                found.Add(descriptor);
            }
        }
    }

    /// <summary>
    /// Gives all bundles, also those already here; removeDownloadedBundles does the sorting out.
    /// </summary>
    protected override List<AssetBundleDescriptor> getBundlesNeededToDownload() => [.. bundlesToDescriptors.Values];

    /// <summary>
    /// Drops nulls, bundles marked as precached and those whose version is cached.
    /// </summary>
    protected override List<AssetBundleDescriptor> removeDownloadedBundles(IEnumerable<AssetBundleDescriptor?> bundles) =>
        [.. bundles.OfType<AssetBundleDescriptor>().Where(bundle => !bundle.PrecacheOnDisk && !IsVersionCached(bundle))];

    /// <summary>Manifests list assets in lower case. A name in another one is remembered.</summary>
    private static T? find<T>(Dictionary<string, T> byAsset, string asset)
        where T : class
    {
        // "Hat" misses, is found as "hat" and is then stored under "Hat" too, so the next look-up
        // hits at once. A look-up can thus change the dictionary. The fixed culture keeps the
        // device's language from changing how letters are lowered. Unknown names aren't stored and
        // give null.
        if (!byAsset.TryGetValue(asset, out var found) && byAsset.TryGetValue(asset.ToLower(TextLocalization.EnglishCulture), out found))
        {
            byAsset.Add(asset, found);
        }

        return found;
    }
}
