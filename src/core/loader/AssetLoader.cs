using vrk.engine.drawing;

namespace vrk.core.loader;

/// <summary>Loads from one source, in one mode.</summary>
public sealed class AssetLoader
{
    [Authored]
    public LoaderMode mode = LoaderMode.Synchronous;

    /// <summary>An <see cref="ISyncLoadAssetSource"/> or <see cref="IAsyncLoadAssetSource"/>, as the mode says.</summary>
    [Authored]
    public ILoadAssetSource? loadSource;

    /// <summary>Turns the names that are asked for into those of the source, where they differ.</summary>
    [Authored]
    public AssetNameFormatter? assetNameFormatter;

    /// <inheritdoc cref="ISyncLoadAssetSource.LoadSync"/>
    /// <exception cref="InvalidOperationException">The loader has another mode, or no source for it.</exception>
    public T? Load<T>(string asset, object? context)
        where T : class => sync.LoadSync<T>(format(asset, typeof(T)), context);

    /// <inheritdoc cref="ISyncLoadAssetSource.LoadAndInstantiateSync"/>
    /// <exception cref="InvalidOperationException">The loader has another mode, or no source for it.</exception>
    public T? LoadAndInstantiate<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
        where T : class => sync.LoadAndInstantiateSync<T>(format(asset, typeof(T)), parent, worldPositionStays, context);

    /// <inheritdoc cref="ISyncLoadAssetSource.LoadSprite"/>
    /// <exception cref="InvalidOperationException">The loader has another mode, or no source for it.</exception>
    public Picture? LoadSprite(string asset, string? crop, object? context) => sync.LoadSprite(format(asset, typeof(Picture)), crop, context);

    /// <inheritdoc cref="Load"/>
    public async Task<T?> LoadAsync<T>(string asset, object? context)
        where T : class => await async.LoadAsync<T>(format(asset, typeof(T)), context);

    /// <inheritdoc cref="LoadAndInstantiate"/>
    public async Task<T?> LoadAndInstantiateAsync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
        where T : class => await async.LoadAndInstantiateAsync<T>(format(asset, typeof(T)), parent, worldPositionStays, context);

    /// <inheritdoc cref="LoadSprite"/>
    public async Task<Picture?> LoadSpriteAsync(string asset, string? crop, object? context) =>
        await async.LoadSpriteAsync(format(asset, typeof(Picture)), crop, context);

    private ISyncLoadAssetSource sync => sourceFor<ISyncLoadAssetSource>(LoaderMode.Synchronous);

    private IAsyncLoadAssetSource async => sourceFor<IAsyncLoadAssetSource>(LoaderMode.Asynchronous);

    private T sourceFor<T>(LoaderMode operation)
        where T : class =>
        mode != operation ? throw new InvalidOperationException($"Asset loader is in the incorrect mode ({mode}) for the operation.")
        : !loadSource.Exists() ? throw new InvalidOperationException("Trying to perform a load operation with no loader assigned.")
        : loadSource as T ?? throw new InvalidOperationException($"Asset loader source ({loadSource.GetType().Name}) is invalid for the operation.");

    // Nothing has an empty name.
    private string format(string asset, Type type) => assetNameFormatter.Exists() ? assetNameFormatter.Format(asset, type) ?? "" : asset;
}
