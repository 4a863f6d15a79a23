using vrk.core.application;
using vrk.core.fileio;

namespace vrk.core.loader;

/// <summary>Looks names up in a list that the content's makers keep beside the program: a JSON object, with its names in lower case.</summary>
public sealed class AssetNameFormatterBundleSource : AssetNameFormatter
{
    /// <summary>The folder below the program's data.</summary>
    [Authored]
    private string manifestPath = "/content/Editor/localManifests/";

    private Dictionary<string, string>? _assetLookup;

    public override string? Format(string asset, Type assetType)
    {
        _assetLookup ??= JSON.Deserialize<Dictionary<string, string>>(
            VRKFileIO.File.ReadAllText(System.IO.Path.Join(VRKApplication.dataPath, manifestPath, "en_US.manifest"))) ?? [];
        return _assetLookup.GetValueOrDefault(asset.ToLowerInvariant());
    }
}
