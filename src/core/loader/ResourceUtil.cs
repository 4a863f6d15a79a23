using vrk.engine.content;

namespace vrk.core.loader;

/// <summary>Lets loaded assets go.</summary>
public static class ResourceUtil
{
    /// <summary>Releases a loaded asset. Scene objects, templates, components and bundles are left alone.</summary>
    public static void UnloadAsset(object? asset)
    {
        if (asset is Asset loaded)
        {
            Engine.Current.Resources.Unload(loaded);
        }
    }
}
