using vrk.engine.drawing;

namespace vrk.core.loader;

/// <summary>Has its assets at hand. What it lacks is null, not an error.</summary>
public interface ISyncLoadAssetSource : ILoadAssetSource
{
    /// <param name="asset">The asset's name.</param>
    /// <param name="context">For whom it is loaded: the asset is kept for as long as this lives.</param>
    T? LoadSync<T>(string asset, object? context)
        where T : class;

    /// <summary>Loads a template and copies it.</summary>
    /// <param name="asset">The template's name.</param>
    /// <param name="parent">Where the copy goes; null for the roots of the scene.</param>
    /// <param name="worldPositionStays">Whether the copy is placed in the world, and not in its parent, as the template is.</param>
    /// <param name="context">As for <see cref="LoadSync"/>; null for the copy itself.</param>
    T? LoadAndInstantiateSync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
        where T : class;

    /// <param name="asset">The picture's name.</param>
    /// <param name="crop">Which one, if several lie under that name.</param>
    /// <param name="context">As for <see cref="LoadSync"/>.</param>
    Picture? LoadSprite(string asset, string? crop, object? context);
}
