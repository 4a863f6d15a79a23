using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace vrk.core.bundles.caching;

/// <summary>
/// Counts who holds what was loaded from bundles. A bundle is in use while anything from it is held, or from another one that
/// depends on it; then the manager is told.
/// </summary>
public sealed class AssetRefCounter : IDisposable
{
    private const int expectedAssets = 2003;

    private readonly BundleManager bundleManager;

    /// <summary>By the names of scenes. One that is loaded anew while it is there has two, of which the first one goes with the old scene.</summary>
    private readonly Dictionary<string, Queue<ManualReferenceTracker>> manualReferences = new(StringComparer.OrdinalIgnoreCase);

    private readonly Dictionary<int, AssetCount> mutableRefCount = new(expectedAssets);
    private readonly Dictionary<int, HashSet<int>> bundlesToAssets = new(expectedAssets);
    private readonly Scenes scenes = Engine.Current.Scenes;

    public AssetRefCounter(BundleManager bundleManager)
    {
        this.bundleManager = bundleManager;
        scenes.Unloaded += unloadScene;
    }

    /// <summary>Counts a scene's bundle. The tracker lets go of it when the scene with the tracker's name is unloaded.</summary>
    public void AddReference(ManualReferenceTracker? asset, int instanceID, AssetBundleDescriptor descriptor, AssetName assetName)
    {
        if (asset is not null)
        {
            ref var ofScene = ref CollectionsMarshal.GetValueRefOrAddDefault(manualReferences, asset.GetSourceName(), out _);
            (ofScene ??= []).Enqueue(asset);
            AddReference(instanceID, descriptor, assetName);
        }
    }

    /// <summary>Counts one more who holds a loaded thing.</summary>
    /// <param name="instanceID">That of the loaded thing.</param>
    /// <param name="descriptor">The bundle that it is from.</param>
    /// <param name="assetName">The name that it was asked for by.</param>
    public void AddReference(int instanceID, AssetBundleDescriptor descriptor, AssetName assetName)
    {
        ref var asset = ref CollectionsMarshal.GetValueRefOrAddDefault(mutableRefCount, instanceID, out _);
        asset.Count++;
        var bundles = asset.BundleNames ??= [];
        tie(instanceID, descriptor, bundles);

        foreach (var dependency in bundleManager.GetDependenciesForAsset(assetName.RequestName) ?? [])
        {
            tie(instanceID, dependency, bundles);
        }
    }

    public void RemoveReference(EngineObject? asset)
    {
        if (asset.Exists())
        {
            RemoveReference(asset.InstanceID);
        }
    }

    /// <summary>Counts one less. The last one sets the bundles free that nothing else is held from.</summary>
    public void RemoveReference(int instanceID)
    {
        ref var asset = ref CollectionsMarshal.GetValueRefOrNullRef(mutableRefCount, instanceID);

        if (Unsafe.IsNullRef(ref asset) || --asset.Count > 0)
        {
            return;
        }

        var bundles = asset.BundleNames;
        mutableRefCount.Remove(instanceID);

        foreach (var bundle in bundles)
        {
            var assets = bundlesToAssets[bundle];
            assets.Remove(instanceID);

            if (assets.Count == 0)
            {
                bundlesToAssets.Remove(bundle);
                bundleManager.BundleNoLongerInUse(bundle);
            }
        }
    }

    public void Dispose() => scenes.Unloaded -= unloadScene;

    /// <summary>Whether anything is held that needs the bundle.</summary>
    internal bool IsInUse(int bundleID) => bundlesToAssets.ContainsKey(bundleID);

    private void tie(int instanceID, AssetBundleDescriptor bundle, HashSet<int> bundles)
    {
        bundles.Add(bundle.UniqueID);
        ref var assets = ref CollectionsMarshal.GetValueRefOrAddDefault(bundlesToAssets, bundle.UniqueID, out _);
        (assets ??= []).Add(instanceID);
    }

    private void unloadScene(Scene scene)
    {
        // Those that were dropped already stand for scenes that never came.
        while (manualReferences.TryGetValue(scene.Name, out var trackers) && trackers.TryDequeue(out var tracker))
        {
            if (tracker.StillAlive())
            {
                tracker.DropReference();
                return;
            }
        }
    }

    private struct AssetCount
    {
        public int Count;
        public HashSet<int> BundleNames;
    }
}
