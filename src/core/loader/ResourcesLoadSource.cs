using vrk.engine.content;
using vrk.engine.drawing;

namespace vrk.core.loader;

/// <summary>The content that the engine finds by itself.</summary>
public sealed class ResourcesLoadSource : Asset, ISyncLoadAssetSource, IAsyncLoadAssetSource
{
    public T? LoadSync<T>(string asset, object? context)
        where T : class => Engine.Current.Resources.TryLoad<T>(asset);

    public T? LoadAndInstantiateSync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
        where T : class => copy(LoadSync<T>(asset, context), parent, worldPositionStays);

    /// <summary>A picture, or one of those in the folder of its name. Without a crop it is the first of them.</summary>
    public Picture? LoadSprite(string asset, string? crop, object? context)
    {
        // A picture can be called like its folder, and one that is no folder like itself.
        var picture = crop.IsEmpty() || crop == asset[(asset.LastIndexOf('/') + 1)..] ? LoadSync<Picture>(asset, context) : null;
        return picture.Exists() ? picture
            : crop.IsEmpty() ? Engine.Current.Resources.LoadAll<Picture>(asset).FirstOrDefault()
            : LoadSync<Picture>($"{asset}/{crop}", context);
    }

    public async Task<T?> LoadAsync<T>(string asset, object? context)
        where T : class => await Engine.Current.Resources.LoadAsync<T>(asset);

    public async Task<T?> LoadAndInstantiateAsync<T>(string asset, Transform? parent, bool worldPositionStays, object? context)
        where T : class
    {
        var template = await LoadAsync<T>(asset, context);

        // The place for the copy may be gone by now.
        return Loader.IsGone(parent) ? null : copy(template, parent, worldPositionStays);
    }

    public Task<Picture?> LoadSpriteAsync(string asset, string? crop, object? context) => Task.FromResult(LoadSprite(asset, crop, context));

    private static T? copy<T>(T? template, Transform? parent, bool worldPositionStays)
        where T : class => template.Exists() ? template.Copy(parent, worldPositionStays) : null;
}
