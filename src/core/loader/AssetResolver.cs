using vrk.engine.content;

namespace vrk.core.loader;

/// <summary>
/// Finds assets for those who don't care where they lie. Of the registered places, the first one that knows a name is asked for
/// it; without any there are no assets.
/// </summary>
public static class AssetResolver
{
    private static readonly PerGame<List<IResolveAssets>> assetResolvers = new(static () => []);

    /// <exception cref="InvalidOperationException">There is one of that priority.</exception>
    public static void Register(IResolveAssets resolver)
    {
        var all = assetResolvers.Value;

        if (all.Exists(known => known.Priority == resolver.Priority))
        {
            throw new InvalidOperationException("Cannot override a resolver please specify a different priority!");
        }

        all.Add(resolver);
        all.Sort(AssetResolverComparer.Instance);
    }

    /// <inheritdoc cref="IResolveAssets.Resolve"/>
    public static T? Resolve<T>(string asset, Component? context)
        where T : class => getResolver(asset)?.Resolve<T>(asset, context);

    /// <inheritdoc cref="IResolveAssets.ResolveAndInstantiate"/>
    public static T? ResolveAndInstantiate<T>(string asset, Transform transform, bool worldSpace, bool zero)
        where T : class => getResolver(asset)?.ResolveAndInstantiate<T>(asset, transform, worldSpace, zero);

    /// <inheritdoc cref="IResolveAssets.ResolveAsync"/>
    public static AssetLoad<T>? ResolveAsync<T>(string asset)
        where T : class => getResolver(asset)?.ResolveAsync<T>(asset);

    private static IResolveAssets? getResolver(string asset) => assetResolvers.Value.Find(resolver => resolver.CanResolve(asset));
}
