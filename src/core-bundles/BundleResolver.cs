/*
 * Serves assets and prefab copies out of bundles within the call. CanResolve tells whether the
 * manifest knows a name, as an asset or as a bundle; Resolve then uses one shared load source,
 * while ResolveAndInstantiate makes a loader for each copy. The group and asynchronous forms
 * throw.
 */
using vrk.core.loader;
using vrk.core.services;
using vrk.engine.content;

namespace vrk.core.bundles;

/// <summary>The content that is downloaded. It is asked first, and has its assets at once or not at all.</summary>
public sealed class BundleResolver : IResolveAssets
{
    private readonly AssetBundlesLoadSource bundles = new();

    public int Priority => 1;

    /// <summary>
    /// Initialized is tested before the manifest is asked, as a manifest whose storage isn't set up
    /// may throw.
    /// </summary>
    public bool CanResolve(string asset) =>
        Finder.TryFind<BundleManager>(out var manager)
        && manager.Initialized
        && (manager.DoesAssetExistInManifest(asset) || manager.DoesBundleExitsInManifest(asset));

    public T? Resolve<T>(string asset, Component? context)
        where T : class
    {
        var found = bundles.LoadSync<T>(asset, context);

        if (!found.Exists() && !context.Exists())
        {
            Log.Error("Could not load asset in one frame!");
        }

        return found;
    }

    public T? ResolveAndInstantiate<T>(string asset, Transform transform, bool worldSpace, bool zero)
        where T : class
    {
        // A loader holds one thing, so each copy gets its own. Asset is read straight after the
        // call and is null if the bundle must still be fetched.
        var loader = new BundledPrefabLoader<T>(transform, worldSpace, zero);
        loader.LoadAsset(asset);
        return loader.Asset;
    }

    public T[] ResolveAll<T>(string group)
        where T : class => throw new NotSupportedException();

    public AssetLoad<T> ResolveAsync<T>(string asset)
        where T : class => throw new NotSupportedException();

    public AssetLoad<T[]> ResolveAllAsync<T>(string group)
        where T : class => throw new NotSupportedException();
}
