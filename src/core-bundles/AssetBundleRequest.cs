using System.Collections.Immutable;
using vrk.core.errors;
using vrk.engine.content;
using vrk.engine.drawing;
using vrk.engine.sound;

namespace vrk.core.bundles;

/// <summary>What becomes of a bundle: whether it is being downloaded, is there or is open. There is one record for each.</summary>
public sealed class AssetBundleRequest(string url, AssetBundleDescriptor descriptor, bool isPrecached)
{
    /// <summary>The endings of the files that hold things of a kind. The first kind that fits counts.</summary>
    private static readonly ImmutableArray<(Type Kind, string Ending)> AssetTypeExtensions =
    [
        (typeof(SoundClip), ".ogg"),
        (typeof(Component), ".xml"),
        (typeof(SceneObject), ".xml"),
        (typeof(Picture), ".png"),
        (typeof(RawFile), ""),
        (typeof(Asset), ".xml"),
    ];

    private AssetBundle? assetBundle;

    public AssetBundleDescriptor Descriptor => descriptor;

    /// <summary>The address that the bundle is downloaded from, or the file that ships with the program.</summary>
    public string URL => url;

    /// <summary>Whether the bundle ships with the program.</summary>
    public bool IsPrecached => isPrecached;

    public uint crc { get; } = checked((uint)descriptor.crc);

    /// <summary>The open bundle, if it is.</summary>
    public AssetBundle? AssetBundle
    {
        get => assetBundle;
        set
        {
            assetBundle = value;
            DoneDownloading();
        }
    }

    /// <summary>The last failure.</summary>
    public ErrorInfo Status { get; private set; }

    /// <summary>How many are taking something out of the bundle. It stays open for them.</summary>
    public int AssetLoadingCount { get; set; }

    public bool WWWLoading { get; set; }

    /// <summary>Whether the bundle has come or failed to, which the status tells.</summary>
    public bool Loaded { get; set; }

    /// <summary>How much has been downloaded, from 0 to 1.</summary>
    public float Progress { get; set; }

    /// <summary>How many downloads in a row have brought nothing at all.</summary>
    internal int Silences { get; set; }

    public void IncrementLoadingCount() => AssetLoadingCount++;

    public void DecrementLoadingCount() => AssetLoadingCount--;

    public void SetError(int code, Exception? exception)
    {
        var error = new ErrorInfo { Code = code, Exception = exception };
        Status = error.Failed ? error : throw new ArgumentException("Use ClearError() instead!");
    }

    public void ClearError() => Status = ErrorInfo.NONE;

    public void StartDownloading() => (WWWLoading, Loaded) = (true, false);

    public void DoneDownloading() => (WWWLoading, Loaded) = (false, true);

    /// <summary>As if nobody had asked for the bundle yet.</summary>
    public void Reset()
    {
        assetBundle = null;
        (WWWLoading, Loaded, Silences) = (false, false, 0);
        ClearError();
    }

    /// <summary>The paths of the scenes in the open bundle; null if it isn't open.</summary>
    public IReadOnlyList<string>? GetScenes() => assetBundle.Exists() ? assetBundle.Scenes : null;

    /// <summary>Takes something out of the open bundle; null if it isn't open or has no such thing.</summary>
    public T? Get<T>(string asset)
        where T : class => assetBundle.Exists() ? assetBundle.Load<T>(getAssetLookupName(asset, typeof(T))) : null;

    /// <summary>As <see cref="Get"/>, with all that lies in the folder of its name.</summary>
    public T[]? GetAll<T>(string asset)
        where T : class => assetBundle.Exists() ? assetBundle.LoadAll<T>(getAssetLookupName(asset, typeof(T))) : null;

    /// <summary>As <see cref="Get"/>, while the game goes on.</summary>
    public AssetLoad<T>? GetAsync<T>(string asset)
        where T : class => assetBundle.Exists() ? assetBundle.LoadAsync<T>(getAssetLookupName(asset, typeof(T))) : null;

    /// <summary>Whether the open bundle has the asset, but its file can't be read.</summary>
    internal bool IsDamaged<T>(string asset)
        where T : class => assetBundle.Exists() && assetBundle.IsDamaged(getAssetLookupName(asset, typeof(T)));

    // The missing bracket at the end is what log readers look for.
    public override string ToString() =>
        $"[AssetBundleRequest url: {url}, bundleName: {descriptor.name}, loaded: {Loaded}, loading: {WWWLoading}";

    /// <summary>The path of the file in the open bundle whose end is the asset's name. The whole name comes before a part of one.</summary>
    private string getAssetLookupName(string asset, Type assetType)
    {
        ArgumentNullException.ThrowIfNull(asset);

        if (!assetBundle.Exists())
        {
            throw new InvalidOperationException("Can't determine asset lookup name without an asset bundle.");
        }

        var slash = asset.LastIndexOf('/');

        if (slash <= 0)
        {
            return asset;
        }

        var path = asset + AssetTypeExtensions.FirstOrDefault(entry => entry.Kind.IsAssignableFrom(assetType)).Ending;
        var found = assetBundle.Names.Contains(path) ? path : assetBundle.Names.FirstOrDefault(name => name.EndsWith(path, StringComparison.Ordinal));
        return found ?? (asset[(slash + 1)..] is { Length: > 0 } file ? file : asset);
    }
}
