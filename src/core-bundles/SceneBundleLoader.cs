using System.Collections;
using vrk.core.bundles.caching;

namespace vrk.core.bundles;

/// <summary>Opens the bundle of a scene and has the engine load the scene. The bundle stays open until the scene is unloaded.</summary>
/// <param name="source">Named like the scene.</param>
/// <param name="mode">Whether the scene replaces the loaded ones or comes beside them.</param>
public sealed class SceneBundleLoader(ManualReferenceTracker source, LoadMode mode) : BundledLoader(stateChangedCallback: null)
{
    private bool holdsScene;

    /// <summary>The name that the scene is loaded by.</summary>
    public string? Asset => (string?)Found;

    /// <summary>The engine's load; null until the bundle is open.</summary>
    public SceneLoad? AsyncOperation { get; private set; }

    /// <summary>Whether the scene lies in a bundle.</summary>
    public static bool Knows(string scene) => Finder.FindOrThrow<BundleManager>().Has(SceneRequest.Folder + scene);

    public IEnumerator LoadAndWait(string name) => LoadAndWait(createAssetName(name), forceNonSync: false);

    /// <inheritdoc cref="LoadAndWaitAsync(AssetName, bool)"/>
    public IEnumerator LoadAndWaitAsync(string name) => LoadAndWaitAsync(createAssetName(name), forceNonSync: false);

    /// <summary>As <see cref="BundledLoader.LoadAndWait"/>, but the scene is held back until <see cref="AsyncOperation"/> is confirmed.</summary>
    public IEnumerator LoadAndWaitAsync(AssetName assetName, bool forceNonSync)
    {
        holdsScene = true;
        return LoadAndWait(assetName, forceNonSync);
    }

    private protected override IAssetReference makeReference(AssetCacheProvider provider) => provider.GetSceneReference(source);

    private protected override object? assign(object? loaded)
    {
        if (loaded is string scene)
        {
            AsyncOperation = Engine.Current.Scenes.Load(scene, mode, holdsScene);
            CommandUtil.Execute(letGoWithout(AsyncOperation));
        }

        return loaded;
    }

    private static AssetName createAssetName(string name) => new(SceneRequest.Folder + name);

    /// <summary>A scene that never comes is never unloaded either.</summary>
    private IEnumerator letGoWithout(SceneLoad scene)
    {
        yield return scene;

        if (scene.Scene is null)
        {
            source.DropReference();
        }
    }
}
