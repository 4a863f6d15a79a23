namespace vrk.core.loader;

/// <summary>The scenes that the engine finds by itself.</summary>
public sealed class BuildSettingsSceneLoadSource : SceneLoadSource
{
    public override Task LoadSceneSync(string scene, LoadMode mode) => LoadSceneAsync(scene, mode);

    public override Task<SceneLoad?> LoadSceneAsync(string scene, LoadMode mode) =>
        Task.FromResult<SceneLoad?>(Engine.Current.Scenes.Load(scene, mode));
}
