using vrk.engine.content;

namespace vrk.core.loader;

/// <summary>A place where <see cref="AssetResolver"/> looks.</summary>
public interface IResolveAssets
{
    /// <summary>The highest is asked first. No two have the same.</summary>
    int Priority { get; }

    /// <summary>Whether the asset is looked for here, and nowhere else.</summary>
    bool CanResolve(string asset);

    /// <param name="asset">The asset's name.</param>
    /// <param name="context">For whom it is loaded.</param>
    /// <returns>Null if there is none.</returns>
    T? Resolve<T>(string asset, Component? context)
        where T : class;

    /// <summary>Copies a template.</summary>
    /// <param name="asset">The template's name.</param>
    /// <param name="transform">The copy's parent.</param>
    /// <param name="worldSpace">Whether the copy is placed in the world, and not in its parent, as the template is.</param>
    /// <param name="zero">Whether the copy is put at its parent's origin instead, with the parent's size.</param>
    T? ResolveAndInstantiate<T>(string asset, Transform transform, bool worldSpace, bool zero)
        where T : class;

    T[] ResolveAll<T>(string group)
        where T : class;

    AssetLoad<T> ResolveAsync<T>(string asset)
        where T : class;

    AssetLoad<T[]> ResolveAllAsync<T>(string group)
        where T : class;
}
