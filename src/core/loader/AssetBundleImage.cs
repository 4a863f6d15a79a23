using vrk.engine.content;
using vrk.engine.drawing;

namespace vrk.core.loader;

/// <summary>Shows on an image what is loaded by its name, wherever it lies.</summary>
public abstract class AssetBundleImage<T> : Component
    where T : Asset
{
    /// <summary>The one on the same object if none is given.</summary>
    [Authored]
    protected Image? ImageRef;

    [Authored]
    private string assetName = "";

    /// <summary>Whether the authored asset is loaded by itself.</summary>
    [Authored]
    private bool runOnStart = true;

    private int begun;

    /// <summary>Shows another asset as soon as it is there, unless yet another one was asked for meanwhile. One that is missing changes nothing.</summary>
    public async void LoadAsset(string asset)
    {
        var number = ++begun;
        var found = await load(asset);

        if (number == begun && this.Exists() && found.Exists())
        {
            show(found);
        }
    }

    protected abstract Task<T?> load(string asset);

    protected abstract void show(T asset);

    protected override void OnCreated() => ImageRef = ImageRef.Exists() ? ImageRef : GetComponent<Image>();

    protected override void OnStarted()
    {
        if (runOnStart && assetName.Length > 0)
        {
            LoadAsset(assetName);
        }
    }
}

/// <summary>Shows a picture that is loaded by its name, and says so.</summary>
public sealed class AssetBundleTexture : AssetBundleImage<Picture>
{
    [Authored]
    public SceneEvent<Picture> OnTextureUpdated { get; } = new();

    protected override Task<Picture?> load(string asset) => Loader.LoadAsync<Picture>(asset, this);

    protected override void show(Picture asset)
    {
        if (ImageRef.Exists())
        {
            ImageRef.Picture = asset;
        }

        OnTextureUpdated.Invoke(asset);
    }

    protected override void OnDestroyed() => OnTextureUpdated.RemoveAllListeners();
}

/// <summary>Shows a sprite that is loaded by its name.</summary>
public sealed class AssetBundleSprite : AssetBundleImage<Picture>
{
    protected override Task<Picture?> load(string asset) => Loader.LoadSpriteAsync(asset, context: this);

    protected override void show(Picture asset)
    {
        if (ImageRef.Exists())
        {
            ImageRef.Picture = asset;
        }
    }
}

/// <summary>Draws an image through a material that is loaded by its name, and says so.</summary>
public sealed class AssetBundleMaterial : AssetBundleImage<Material>
{
    [Authored]
    public SceneEvent<Material> OnMaterialUpdated { get; } = new();

    protected override Task<Material?> load(string asset) => Loader.LoadAsync<Material>(asset, this);

    protected override void show(Material asset)
    {
        if (ImageRef.Exists())
        {
            ImageRef.Material = asset;
        }

        OnMaterialUpdated.Invoke(asset);
    }

    protected override void OnDestroyed() => OnMaterialUpdated.RemoveAllListeners();
}
