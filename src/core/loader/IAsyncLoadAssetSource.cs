using vrk.engine.drawing;

namespace vrk.core.loader;

/// <summary>Brings its assets while the game goes on. What it lacks is null, not an error.</summary>
public interface IAsyncLoadAssetSource : ILoadAssetSource
{
    /// <inheritdoc cref="ISyncLoadAssetSource.LoadSync"/>
    Task<T?> LoadAsync<T>(string asset, object? context)
        where T : class;

    /// <inheritdoc cref="ISyncLoadAssetSource.LoadAndInstantiateSync"/>
    Task<T?> LoadAndInstantiateAsync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
        where T : class;

    /// <inheritdoc cref="ISyncLoadAssetSource.LoadSprite"/>
    Task<Picture?> LoadSpriteAsync(string asset, string? crop, object? context);
}
