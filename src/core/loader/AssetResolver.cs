namespace vrk.core.loader;

/// <summary>Loads through the <see cref="Loader"/> what has to be there when the call returns.</summary>
public static class AssetResolver
{
    /// <inheritdoc cref="Loader.Load"/>
    public static T? Resolve<T>(string asset, Component? context)
        where T : class => Loader.Load<T>(asset, context);

    /// <summary>Loads a template and copies it.</summary>
    /// <param name="asset">The template's name.</param>
    /// <param name="transform">The copy's parent.</param>
    /// <param name="worldSpace">Whether the copy is placed in the world, and not in its parent, as the template is.</param>
    /// <param name="zero">Whether the copy is put at its parent's origin instead, with the parent's size.</param>
    public static T? ResolveAndInstantiate<T>(string asset, Transform transform, bool worldSpace, bool zero)
        where T : class
    {
        var copy = Loader.LoadAndInstantiate<T>(asset, transform, worldSpace);

        if (zero && copy.Exists())
        {
            GameObjectUtil.TransformOf(copy).ParentToAndZero(transform, autoMatchRectSizeDeltas: true);
        }

        return copy;
    }
}
