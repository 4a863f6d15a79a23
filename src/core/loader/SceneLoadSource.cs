using vrk.engine.content;

namespace vrk.core.loader;

/// <summary>A place that scenes come from.</summary>
public abstract class SceneLoadSource : Asset
{
    /// <summary>The task ends when the engine has been asked for the scene.</summary>
    public abstract Task LoadSceneSync(string scene, LoadMode mode);

    /// <summary>The task gives the engine's load, which can still be held back; null if there is no such scene.</summary>
    public abstract Task<SceneLoad?> LoadSceneAsync(string scene, LoadMode mode);
}
