using vrk.core.bundles.cache;
using vrk.core.errors;

namespace vrk.core.bundles;

/// <summary>Opens the bundle of a scene and finds out how the scene's name is spelt there.</summary>
/// <param name="assetName">The path of the scene's file, without its ending.</param>
/// <param name="descriptor">The bundle that it is in.</param>
/// <param name="bundleManager">The scene's.</param>
public sealed class SceneRequest(AssetName assetName, AssetBundleDescriptor descriptor, BundleManager bundleManager)
    : BundledThingRequest(assetName, descriptor, bundleManager), IAssetRequest<string>
{
    /// <summary>Where scenes lie.</summary>
    internal const string Folder = "scenes/";

    /// <summary>The name that the scene is loaded by.</summary>
    public string? Asset { get; private set; }

    /// <summary>That of the open bundle.</summary>
    public int AssetInstanceID { get; private set; }

    public override string ToString() =>
        $"{base.ToString()}, Status: {Status}, LoadedAssetName: {LoadedAssetName}, Asset: {Asset}, AssetInstanceID: {AssetInstanceID}, State: {State}";

    protected override ErrorInfo take(AssetBundleRequest bundle)
    {
        AssetInstanceID = bundle.AssetBundle!.InstanceID;

        foreach (var path in bundle.GetScenes() ?? [])
        {
            var name = path[..^Path.GetExtension(path).Length];

            if (name.ToLower(TextLocalization.EnglishCulture) == AssetName.Name)
            {
                Asset = name[Folder.Length..];
            }
        }

        if (Asset is not null)
        {
            return ErrorInfo.NONE;
        }

        Log.Error($"Couldn't not assign asset for {AssetName.RequestName} in {bundle.URL}");
        return AssetBundleErrorCodes.BUNDLE_ASSET_TYPE_ERROR;
    }
}
