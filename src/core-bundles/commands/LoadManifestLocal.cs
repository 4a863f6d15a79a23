using System.Collections;
using vrk.core.application;
using vrk.core.bundles.cache;
using vrk.core.errors;

namespace vrk.core.bundles.commands;

/// <summary>Installs a manifest that came with the program, for devices that have yet to reach the content host.</summary>
public sealed class LoadManifestLocal(ManifestInfo manifestInfo, BundleManager bundleManager) : Command, IFailable
{
    private readonly string file = Path.Join(VRKApplication.streamingAssetsPath, manifestInfo.File);

    public ErrorInfo Status { get; private set; } = AssetBundleErrorCodes.CANT_PARSE_MANIFEST;

    public bool Success => Status.Succeeded;

    /// <summary>For the player; null if all went well.</summary>
    public string? Error => Success ? null : L.LT("assetBundles.downloadError", Status.Code);

    /// <summary>What was installed.</summary>
    public AssetBundleManifest? Manifest { get; private set; }

    protected override IEnumerator execute()
    {
        if (!File.Exists(file))
        {
            Log.Warning($"File {file} does not exist!");
            yield break;
        }

        var reading = Task.Run(() => ManifestCopy.Unpack(File.ReadAllBytes(file)));
        yield return reading;

        if (reading.Exception is { InnerException: var fault })
        {
            Log.Warning($"Could not parse local manifest - {fault?.GetType().Name}: {fault?.Message}");
            yield break;
        }

        Manifest = reading.FinishedResult().Manifest;
        bundleManager.CacheManifest(Manifest, manifestInfo.Version, false);
        Status = ErrorInfo.NONE;
    }
}
