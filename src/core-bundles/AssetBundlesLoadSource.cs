using System.Collections;
using vrk.core.bundles.caching;
using vrk.core.loader;
using vrk.engine.content;
using vrk.engine.drawing;

namespace vrk.core.bundles;

/// <summary>
/// The content that is downloaded. What no bundle has, or what is asked for before there are bundles, is left to the next source.
/// What is on this device is there at once, also from an asynchronous call; a call that doesn't wait for the rest has it
/// downloaded, for the next one.
/// </summary>
public sealed class AssetBundlesLoadSource : Asset, ISyncLoadAssetSource, IAsyncLoadAssetSource
{
    public T? LoadSync<T>(string asset, object? context)
        where T : class
    {
        if (!isKnown(asset))
        {
            return null;
        }

        if (!isPartOfTemplate(typeof(T)))
        {
            var loader = new BundleLoader<T>(getReferenceTracker(asset, context));
            loader.LoadAsset(asset);
            return loader.Asset;
        }

        var template = new BundleLoader<SceneObject>(getReferenceTracker(asset, context));
        template.LoadAsset(asset);
        return partOf<T>(template);
    }

    public T? LoadAndInstantiateSync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
        where T : class
    {
        if (!isKnown(asset))
        {
            return null;
        }

        var loader = makeCopier<T>(asset, parent, worldPositionStays, context);
        loader.LoadAsset(asset);

        if (loader.State == BundledLoader.States.Loading)
        {
            // Nobody would know of a copy that is made later.
            loader.Clear();
            Finder.FindOrThrow<BundleManager>().Fetch(asset);
        }

        return loader.Asset;
    }

    public Picture? LoadSprite(string asset, string? crop, object? context)
    {
        if (!isKnown(asset))
        {
            return null;
        }

        var loader = new SpriteBundleLoader(getReferenceTracker(asset, context));

        if (crop.IsEmpty())
        {
            loader.LoadAsset(asset);
        }
        else
        {
            loader.LoadAsset(crop, asset, useSpriteNameFormating: false);
        }

        return loader.Asset;
    }

    public async Task<T?> LoadAsync<T>(string asset, object? context)
        where T : class
    {
        if (!isKnown(asset))
        {
            return null;
        }

        if (!isPartOfTemplate(typeof(T)))
        {
            var loader = new BundleLoader<T>(getReferenceTracker(asset, context));
            await finish(loader.LoadAndWait(asset));
            return loader.Asset;
        }

        var template = new BundleLoader<SceneObject>(getReferenceTracker(asset, context));
        await finish(template.LoadAndWait(asset));
        return partOf<T>(template);
    }

    public async Task<T?> LoadAndInstantiateAsync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
        where T : class
    {
        if (!isKnown(asset))
        {
            return null;
        }

        var loader = makeCopier<T>(asset, parent, worldPositionStays, context);
        await finish(loader.LoadAndWait(asset));
        return loader.Asset;
    }

    public async Task<Picture?> LoadSpriteAsync(string asset, string? crop, object? context)
    {
        if (!isKnown(asset))
        {
            return null;
        }

        var loader = new SpriteBundleLoader(getReferenceTracker(asset, context));
        await finish(crop.IsEmpty() ? loader.LoadAndWait(asset) : loader.LoadAndWait(crop, asset, useSpriteNameFormating: false));
        return loader.Asset;
    }

    /// <summary>Runs a load to its end. One that has all it needs on this device is over at once.</summary>
    internal static async Task finish(IEnumerator load)
    {
        if (load.MoveNext())
        {
            await load;
        }
    }

    private static bool isKnown(string asset) => Finder.FindOrThrow<BundleManager>().Has(asset);

    private static bool isPartOfTemplate(Type type) => typeof(Component).IsAssignableFrom(type) || type.IsInterface;

    private static T? partOf<T>(BundleLoader<SceneObject> template)
        where T : class => template.Asset.Exists() ? template.Asset.GetComponent<T>() : null;

    private static BundledPrefabLoader<T> makeCopier<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
        where T : class =>
        new(parent, worldPositionStays, zero: false, refTracker: context is null ? null : getReferenceTracker(asset, context));

    /// <summary>How long the asset is kept. Without a context that is as long as the game runs.</summary>
    private static IReferenceTracker getReferenceTracker(string asset, object? context) =>
        context switch
        {
            IReferenceTracker tracker => tracker,
            Component component when component.Exists() => new ComponentTracker(component),
            Command command => new CommandTracker(command),
            EngineObject other when other.Exists() => new ObjectTracker(other),
            null => new ManualReferenceTracker(new BaseReferenceTracker(asset)),
            _ => new WeakReferenceTracker(context),
        };
}
