using vrk.engine.content;
using vrk.engine.drawing;

namespace vantrel.bundles;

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
