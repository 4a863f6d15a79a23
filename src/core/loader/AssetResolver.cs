namespace vrk.core.loader;

/// <summary>Loads what has to be there when the call returns: through the <see cref="Loader"/>, unless somebody has registered who knows it better.</summary>
public static class AssetResolver
{
    private static readonly PerGame<List<IResolveAssets>> assetResolvers = new(static () => [new ResourceResolver()]);

    public static void Register(IResolveAssets resolver)
    {
        var known = assetResolvers.Value;

        if (known.Exists(one => one.Priority == resolver.Priority))
        {
            throw new InvalidOperationException("Cannot override a resolver please specify a different priority!");
        }

        known.Add(resolver);
        known.Sort(static (one, other) => other.Priority.CompareTo(one.Priority));
    }

    /// <inheritdoc cref="Loader.Load"/>
    public static T? Resolve<T>(string asset, Component? context)
        where T : class => find(asset)?.Resolve<T>(asset, context);

    /// <summary>Loads a template and copies it.</summary>
    /// <param name="asset">The template's name.</param>
    /// <param name="transform">The copy's parent.</param>
    /// <param name="worldSpace">Whether the copy is placed in the world, and not in its parent, as the template is.</param>
    /// <param name="zero">Whether the copy is put at its parent's origin instead, with the parent's size.</param>
    public static T? ResolveAndInstantiate<T>(string asset, Transform transform, bool worldSpace, bool zero)
        where T : class
    {
        var copy = find(asset)?.ResolveAndInstantiate<T>(asset, transform, worldSpace);

        if (zero && copy.Exists())
        {
            GameObjectUtil.TransformOf(copy).ParentToAndZero(transform, autoMatchRectSizeDeltas: true);
        }

        return copy;
    }

    private static IResolveAssets? find(string asset) => assetResolvers.Value.Find(one => one.CanResolve(asset));
}
