using vrk.core.bundles.caching;
using vrk.core.loader;

namespace vrk.core.bundles;

/// <summary>The scenes that are downloaded, and those that the engine finds by itself.</summary>
public sealed class AssetBundlesSceneLoadSource : SceneLoadSource
{
    public override Task LoadSceneSync(string scene, LoadMode mode) => LoadSceneAsync(scene, mode);

    public override async Task<SceneLoad?> LoadSceneAsync(string scene, LoadMode mode)
    {
        if (!SceneBundleLoader.Knows(scene))
        {
            return Engine.Current.Scenes.Load(scene, mode);
        }

        var loader = new SceneBundleLoader(new ManualReferenceTracker(new BaseReferenceTracker(scene)), mode);
        await AssetBundlesLoadSource.finish(loader.LoadAndWaitAsync(scene));

        // Those who wait for it can still hold it back: they go on before this frame ends.
        loader.AsyncOperation?.Confirm();
        return loader.AsyncOperation;
    }
}
