namespace vrk.core.loader;

/// <summary>Where things are looked for.</summary>
public sealed class LoaderStrategy
{
    /// <summary>They are asked one after the other, until one has what is wanted.</summary>
    [Authored]
    public List<AssetLoader> orderedAssetLoaders = [];

    [Authored]
    public SceneLoadSource sceneLoadSource = null!;
}
