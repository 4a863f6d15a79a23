using System.Diagnostics.CodeAnalysis;
using vrk.core.application;
using vrk.core.device;

namespace vrk.core.bundles;

/// <summary>Keeps the record of each bundle that was asked for, by unique ID.</summary>
public sealed class DictionaryBackedAssetRequester
{
    private readonly Dictionary<int, AssetBundleRequest> dictAssetBundleRequests = new(2003);

    /// <summary>The folder of the content for this kind of device.</summary>
    public string PlatformFolder { get; } = VRKApplication.platform switch
    {
        ApplicationPlatform.Desktop => "StandaloneWindows64/",
        ApplicationPlatform.Android => "Android/",
        ApplicationPlatform.Switch => "Switch/",
        var other => throw new ArgumentException($"Unsupported: {other}"),
    };

    public List<int> CurrentRequests => [.. dictAssetBundleRequests.Keys];

    /// <summary>The bundle's record. One that stands for the file which shipped with the program makes way once that is not used.</summary>
    public AssetBundleRequest RequestBundle(AssetBundleDescriptor descriptor)
    {
        var precached = descriptor is { PrecacheOnDisk: true, FileLocation: not null };

        if (!TryGetRequest(descriptor.UniqueID, out var request) || (request.IsPrecached && !precached))
        {
            request = new AssetBundleRequest(precached ? descriptor.FileLocation! : descriptor.WebLocation, descriptor, precached);
            dictAssetBundleRequests[descriptor.UniqueID] = request;
        }

        return request;
    }

    public bool RemoveRequest(int key) => dictAssetBundleRequests.Remove(key);

    /// <summary>Drops a record, but not the one that has taken its place.</summary>
    public bool RemoveRequest(AssetBundleRequest request) =>
        TryGetRequest(request.Descriptor.UniqueID, out var listed) && listed == request && RemoveRequest(request.Descriptor.UniqueID);

    public bool ContainsRequest(int key) => dictAssetBundleRequests.ContainsKey(key);

    public bool TryGetRequest(int key, [MaybeNullWhen(false)] out AssetBundleRequest request) =>
        dictAssetBundleRequests.TryGetValue(key, out request);

    /// <summary>Closes all open bundles and drops their records.</summary>
    public void Cleanup(bool unload)
    {
        foreach (var (key, request) in dictAssetBundleRequests)
        {
            if (request.AssetBundle.Exists())
            {
                request.AssetBundle.Unload(unload);
                request.Reset();
                dictAssetBundleRequests.Remove(key);
            }
        }
    }
}
