/*
 * Satisfies the synchronous source interface but throws InvalidOperationException on every load,
 * so an AssetLoader in synchronous mode accepts it as a source and fails only at the load itself.
 */
using vrk.engine.content;
using vrk.engine.drawing;

namespace vrk.core.loader;

/// <summary>The files that a content editor works on. A game has none.</summary>
public sealed class AssetDatabaseLoadSource : Asset, ISyncLoadAssetSource
{
    public T? LoadSync<T>(string asset, object? context)
        where T : class => throw unsupported();

    public T? LoadAndInstantiateSync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
        where T : class => throw unsupported();

    public Picture? LoadSprite(string asset, string? crop, object? context) => throw unsupported();

    /// <summary>
    /// Returns the exception for the callers to throw, which spares them a result.
    /// </summary>
    private static InvalidOperationException unsupported() => new("Loading assets from the asset database is not supported outside of the Editor.");
}
