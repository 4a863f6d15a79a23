using vrk.engine.content;
using vrk.engine.drawing;

namespace vrk.core.loader;

/// <remarks>
/// The first place that has what is wanted gives it; null if none has. A plain call asks only the places that answer at once.
/// An asynchronous call asks all, unless it is forced to leave those out that would hold the game up. What is loaded is kept for
/// its context: a component, a command, another object, or a tracker.
/// </remarks>
public sealed partial class Loader
{
    public static T? Load<T>(string asset, object? context = null)
        where T : class => LoadWith<T>(asset, DefaultLoadStrategyName, context);

    public static T? LoadWith<T>(string asset, string strategyName, object? context = null)
        where T : class => find(asset, strategyName, loader => loader.Load<T>(asset, context));

    public static Task<T?> LoadAsync<T>(string asset, object? context = null, bool forceAsync = false)
        where T : class => LoadAsyncWith<T>(asset, DefaultLoadStrategyName, context, forceAsync);

    public static Task<T?> LoadAsyncWith<T>(string asset, string strategyName, object? context = null, bool forceAsync = false)
        where T : class =>
        findAsync(
            asset, strategyName, forceAsync, loader => loader.Load<T>(asset, context), loader => loader.LoadAsync<T>(asset, context), context);

    /// <inheritdoc cref="ISyncLoadAssetSource.LoadAndInstantiateSync"/>
    public static T? LoadAndInstantiate<T>(string asset, Transform? parent = null, bool worldPositionStays = false, object? context = null)
        where T : class => LoadAndInstantiateWith<T>(asset, DefaultLoadStrategyName, parent, worldPositionStays, context);

    /// <inheritdoc cref="LoadAndInstantiate"/>
    public static T? LoadAndInstantiateWith<T>(
        string asset, string strategyName, Transform? parent = null, bool worldPositionStays = false, object? context = null)
        where T : class =>
        find(asset, strategyName, loader => loader.LoadAndInstantiate<T>(asset, parent, worldPositionStays, context));

    /// <inheritdoc cref="LoadAndInstantiate"/>
    public static Task<T?> LoadAndInstantiateAsync<T>(
        string asset, Transform? parent = null, bool worldPositionStays = false, bool forceAsync = false, object? context = null)
        where T : class => LoadAndInstantiateAsyncWith<T>(asset, DefaultLoadStrategyName, parent, worldPositionStays, forceAsync, context);

    /// <inheritdoc cref="LoadAndInstantiate"/>
    public static Task<T?> LoadAndInstantiateAsyncWith<T>(
        string asset,
        string strategyName,
        Transform? parent = null,
        bool worldPositionStays = false,
        bool forceAsync = false,
        object? context = null)
        where T : class =>
        findAsync(
            asset,
            strategyName,
            forceAsync,
            loader => loader.LoadAndInstantiate<T>(asset, parent, worldPositionStays, context),
            loader => loader.LoadAndInstantiateAsync<T>(asset, parent, worldPositionStays, context),
            context,
            parent);

    /// <inheritdoc cref="ISyncLoadAssetSource.LoadSprite"/>
    public static Picture? LoadSprite(string asset, string? crop = null, object? context = null) =>
        LoadSpriteWith(asset, DefaultLoadStrategyName, crop, context);

    /// <inheritdoc cref="LoadSprite"/>
    public static Picture? LoadSpriteWith(string asset, string strategyName, string? crop = null, object? context = null) =>
        find(asset, strategyName, loader => loader.LoadSprite(asset, crop, context));

    /// <inheritdoc cref="LoadSprite"/>
    public static Task<Picture?> LoadSpriteAsync(string asset, string? crop = null, object? context = null, bool forceAsync = false) =>
        LoadSpriteAsyncWith(asset, DefaultLoadStrategyName, crop, context, forceAsync);

    /// <inheritdoc cref="LoadSprite"/>
    public static Task<Picture?> LoadSpriteAsyncWith(
        string asset, string strategyName, string? crop = null, object? context = null, bool forceAsync = false) =>
        findAsync(
            asset,
            strategyName,
            forceAsync,
            loader => loader.LoadSprite(asset, crop, context),
            loader => loader.LoadSpriteAsync(asset, crop, context),
            context);

    /// <inheritdoc cref="SceneLoadSource.LoadSceneSync"/>
    public static Task LoadScene(string scene, LoadMode mode) => LoadSceneWith(scene, DefaultLoadStrategyName, mode);

    /// <inheritdoc cref="SceneLoadSource.LoadSceneSync"/>
    public static Task LoadSceneWith(string scene, string strategyName, LoadMode mode) =>
        getStrategy(strategyName, "scene " + scene)?.sceneLoadSource.LoadSceneSync(scene, mode) ?? Task.CompletedTask;

    /// <inheritdoc cref="SceneLoadSource.LoadSceneAsync"/>
    public static Task<SceneLoad?> LoadSceneAsync(string scene, LoadMode mode) => LoadSceneAsyncWith(scene, DefaultLoadStrategyName, mode);

    /// <inheritdoc cref="SceneLoadSource.LoadSceneAsync"/>
    public static Task<SceneLoad?> LoadSceneAsyncWith(string scene, string strategyName, LoadMode mode) =>
        getStrategy(strategyName, "scene " + scene)?.sceneLoadSource.LoadSceneAsync(scene, mode) ?? Task.FromResult<SceneLoad?>(null);

    /// <inheritdoc cref="Resources.LoadNeedsAsync"/>
    /// <param name="scene">The scene's name.</param>
    /// <param name="context">For whom its bundle is kept open.</param>
    public static async Task<object?> LoadSceneNeedsAsync(string scene, object? context = null)
    {
        var path = "scenes/" + scene;

        // Its bundle has to be open, if it lies in one.
        await LoadAsync<RawFile>(path, context);
        return await Engine.Current.Resources.LoadNeedsAsync(path);
    }

    /// <summary>Whether it was destroyed. None at all is not gone.</summary>
    internal static bool IsGone(object? owner) => owner is EngineObject known && !known.Exists();

    private static T? find<T>(string asset, string strategyName, Func<AssetLoader, T?> load)
        where T : class
    {
        foreach (var loader in getStrategy(strategyName, asset)?.orderedAssetLoaders ?? [])
        {
            if (loader.mode == LoaderMode.Synchronous && load(loader) is var found && found.Exists())
            {
                return found;
            }
        }

        return null;
    }

    private static async Task<T?> findAsync<T>(
        string asset,
        string strategyName,
        bool forceAsync,
        Func<AssetLoader, T?> load,
        Func<AssetLoader, Task<T?>> loadAsync,
        params object?[] owners)
        where T : class
    {
        foreach (var loader in getStrategy(strategyName, asset)?.orderedAssetLoaders ?? [])
        {
            // A place that had nothing may just have noticed that nobody needs it any more.
            if (Array.Exists(owners, IsGone))
            {
                return null;
            }

            var found = loader.mode == LoaderMode.Asynchronous ? await loadAsync(loader)
                : forceAsync ? null
                : load(loader);

            if (found.Exists())
            {
                return found;
            }
        }

        return null;
    }

    private static LoaderStrategy? getStrategy(string strategyName, string wanted)
    {
        if (!guaranteeInstance().strategyLookup.TryGetValue(strategyName, out var strategy))
        {
            Log.Error($"Couldn't find a loader strategy named {strategyName} when trying to load {wanted}.");
        }

        return strategy;
    }
}
