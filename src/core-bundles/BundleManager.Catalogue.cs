using System.Globalization;
using vrk.core.application;
using vrk.core.bundles.cache;
using vrk.core.fileio;

namespace vrk.core.bundles;

/// <remarks>What the installed manifests say. How that is kept is the subclass's business.</remarks>
public abstract partial class BundleManager
{
    /// <exception cref="InvalidOperationException">No manifest was ever installed.</exception>
    public bool DoesAssetExistInManifest(string assetName) => doesAssetExistInManifest(assetName);

    /// <summary>Whether the asset lies in a bundle. Before a manifest is installed none does.</summary>
    public bool Has(string assetName) => Initialized && doesAssetExistInManifest(assetName);

    public bool DoesBundleExitsInManifest(string bundleName) => doesBundleExitsInManifest(bundleName);

    /// <summary>The bundle that holds an asset, in whatever letter case it is asked for.</summary>
    public AssetBundleDescriptor? GetBasicDescriptorForAsset(string asset) => getBasicDescriptorForAsset(asset);

    /// <param name="bundleName">The file's name.</param>
    public AssetBundleDescriptor? GetBasicDescriptorForBundle(string bundleName) => getBasicDescriptorForBundle(bundleName);

    /// <summary>The bundles that have to be open before the asset's own can serve it, in this order; null for an unknown asset.</summary>
    public AssetBundleDescriptor[]? GetDependenciesForAsset(string assetName) => getDependenciesForAsset(assetName);

    /// <summary>The bundles that all its assets need together.</summary>
    /// <exception cref="ArgumentException">There is no such bundle.</exception>
    public AssetBundleDescriptor[] GetDependenciesForBundle(string bundleName) =>
        getDependenciesForBundle(GetBasicDescriptorForBundle(bundleName) ?? throw new ArgumentException($"There is no bundle {bundleName}."));

    /// <summary>What some bundles need, each once, in the order in which it was first needed.</summary>
    public IReadOnlyList<AssetBundleDescriptor> GetDependenciesForBundles(IEnumerable<AssetBundleDescriptor> bundles) =>
        getDependenciesForBundles(bundles);

    /// <summary>Adds the bundles whose names begin, behind the first six characters, with one of the texts.</summary>
    public void GetDescriptorsForBundleLike(IEnumerable<string> partialNames, ISet<AssetBundleDescriptor> found) =>
        getDescriptorsForBundleLike(partialNames, found);

    /// <summary>All bundles.</summary>
    public List<AssetBundleDescriptor> GetBundlesNeededToDownload() => getBundlesNeededToDownload();

    /// <summary>Those that are not on this device yet, in their order; null for null.</summary>
    public List<AssetBundleDescriptor>? RemoveDownloadedBundles(IEnumerable<AssetBundleDescriptor?>? bundles) =>
        bundles is null ? null : removeDownloadedBundles(bundles);

    /// <summary>Whether the host has another manifest than the one that is installed. If none is, there is nothing to compare.</summary>
    public bool CheckManifestVersion(bool crManifest, int nextVersion) =>
        branchToVersion.TryGetValue(kindOf(crManifest), out var version) && version != nextVersion;

    /// <summary>
    /// Installs a manifest. After a reset the first one replaces all that was known, the second one is added. Each bundle keeps
    /// its unique ID in all its versions.
    /// </summary>
    /// <exception cref="InvalidDataException">The manifest contradicts itself. Nothing has changed then.</exception>
    public void CacheManifest(AssetBundleManifest manifest, int version, bool crManifest)
    {
        ManifestCheck.Demand(manifest);

        if (!Initialized)
        {
            branchToVersion.Clear();
            ManifestVersion.Clear();
            initStorage(manifest);
        }

        branchToVersion.Add(kindOf(crManifest), version);
        ManifestVersion.Add(string.Create(CultureInfo.InvariantCulture, $"{kindOf(crManifest)}:{version}"));

        var localFolder = VRKApplication.streamingAssetsPath + VRKFileIO.Path.DirectorySeparatorChar;
        var packed = Directory.Exists(localFolder) ? Directory.EnumerateFiles(localFolder).ToHashSet() : [];
        var branch = crManifest ? Configuration?.CRContent : Configuration?.Branch;
        var url = $"{AssetURL}bundles-2/{branch}/{PlatformFolder}";
        beginTransaction();

        foreach (var bundle in manifest.bundles)
        {
            bundle.PreProcess(localFolder, url, uniqueIDOf(bundle.name[..bundle.name.LastIndexOf('_')]), packed);
        }

        initializeDescriptors(manifest.bundles);
        endTransaction();
        Initialized = true;
    }

    protected abstract AssetBundleDescriptor? getBasicDescriptorForAsset(string asset);

    protected abstract AssetBundleDescriptor? getBasicDescriptorForBundle(string bundleName);

    /// <summary>Forgets all bundles.</summary>
    protected abstract void reset();

    protected abstract void initializeDescriptors(IReadOnlyList<SerializedAssetBundleDescriptor> bundles);

    /// <summary>Makes room for the first manifest.</summary>
    protected abstract void initStorage(AssetBundleManifest manifest);

    protected abstract void beginTransaction();

    protected abstract void endTransaction();

    protected abstract List<AssetBundleDescriptor> getBundlesNeededToDownload();

    protected abstract List<AssetBundleDescriptor> removeDownloadedBundles(IEnumerable<AssetBundleDescriptor?> bundles);

    protected abstract bool doesAssetExistInManifest(string assetName);

    protected abstract bool doesBundleExitsInManifest(string bundleName);

    protected abstract void getDescriptorsForBundleLike(IEnumerable<string> partialNames, ISet<AssetBundleDescriptor> found);

    protected abstract AssetBundleDescriptor[]? getDependenciesForAsset(string assetName);

    protected abstract AssetBundleDescriptor[] getDependenciesForBundle(AssetBundleDescriptor bundle);

    protected abstract IReadOnlyList<AssetBundleDescriptor> getDependenciesForBundles(IEnumerable<AssetBundleDescriptor> bundles);

    private static string kindOf(bool crManifest) => crManifest ? "CR" : "TC";

    private int uniqueIDOf(string baseName)
    {
        if (!bundleNameToUniqueID.TryGetValue(baseName, out var known))
        {
            bundleNameToUniqueID[baseName] = known = ++id;
        }

        return known;
    }
}
