/*
 * Compares the version of the local copy with the wanted one and installs the copy if they match
 * and it can be read. Otherwise the manifest is downloaded, judged, unpacked on another thread,
 * installed in the bundle manager and then written over the copy. Each failure on the download
 * path sets Status and ends the command with Manifest still null.
 */
using System.Collections;
using vrk.core.bundles.cache;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.core.bundles.commands;

/// <summary>
/// Installs the manifest of a branch. It is downloaded only if this device has no copy of that version, and then the copy is
/// replaced.
/// </summary>
public sealed class LoadManifest(BundleConfig config, ManifestInfo manifestInfo, BundleManager bundleManager, bool crContent)
    : Command, IFailable
{
    private const int timeoutMS = 120_000;

    private readonly ManifestCopy copy = new(manifestInfo);
    private readonly string url = config.getManifestURL(manifestInfo.Version);

    public PreloadBundleStates State { get; private set; }

    /// <summary>How much has come is not known.</summary>
    public float Progress => 0;

    public ErrorInfo Status { get; private set; }

    public bool Success => Status.Succeeded;

    /// <summary>For the player; null if all went well.</summary>
    public string? Error => Success ? null : L.LT("assetBundles.downloadError", Status.Code);

    /// <summary>What was installed.</summary>
    public AssetBundleManifest? Manifest { get; private set; }

    public int NewManifestVersion => manifestInfo.Version;

    /// <summary>The version of the copy that was here before; 0 if there was none.</summary>
    public int OldManifestVersion { get; private set; }

    protected override IEnumerator execute()
    {
        State = PreloadBundleStates.DownloadingManifest;
        // Read before anything is replaced, so that callers can still see afterwards which version
        // was here.
        OldManifestVersion = copy.ReadVersion();

        if (OldManifestVersion == NewManifestVersion)
        {
            var reading = Task.Run(copy.Read);
            yield return reading;

            // A matching version is not enough: if the copy gives no manifest, control falls
            // through to the download, as if there were no copy.
            if (reading.FinishedResult() is { } known)
            {
                install(known);
                yield break;
            }
        }

        var request = new HttpGetRequest(url, timeout: timeoutMS);

        foreach (var step in request)
        {
            yield return step;
        }

        // Judged before unpacking, because Data may be null after a failed request.
        Status = judge(request.Response);

        if (Status.Failed)
        {
            yield break;
        }

        var unpacking = Task.Run(() => ManifestCopy.Unpack(request.Response.Data!));
        yield return unpacking;

        // A task wraps what was thrown inside it, so the real cause is the InnerException.
        // Checking here also keeps FinishedResult below from being asked for a result that doesn't
        // exist.
        if (unpacking.Exception is { } fault)
        {
            Log.Error($"Exception parsing manifest at {url}: {fault.InnerException}");
            Status = AssetBundleErrorCodes.Explain(
                AssetBundleErrorCodes.CANT_PARSE_MANIFEST, $"Unknown error with downloading or parsing manifest! at {url}");
            yield break;
        }

        // Only what can be installed is kept.
        var (json, manifest) = unpacking.FinishedResult();
        install(manifest);
        yield return Task.Run(() => copy.Replace(json));
    }

    /// <summary>
    /// A network error is reported before an http error. Among http errors the body decides: a 404
    /// with an empty body gives the no-response code, while a 404 with some text gives the prefix
    /// joined with 404.
    /// </summary>
    private ErrorInfo judge(in WebResponseData response) =>
        response.HasNetworkError ? AssetBundleErrorCodes.Explain(
            AssetBundleErrorCodes.MANIFEST_DOWNLOAD_EXCEPTION_UNSPECIFIC,
            $"A network error occurred while downloading a manifest! url: {url}, status {response.Code}, error {response.ErrorMessage}")
        : response.HasHttpError ? AssetBundleErrorCodes.Explain(
            response.Data is null or { Length: 0 }
                ? AssetBundleErrorCodes.MANIFEST_DOWNLOAD_NO_RESPONSE
                : AssetBundleErrorCodes.MANIFEST_DOWNLOAD_HTTP_ERROR_PREFIX + response.Code,
            $"An http error occurred while downloading a manifest! url: {url}, status {response.Code}, error {response.ErrorMessage}")
        : ErrorInfo.NONE;

    /// <summary>
    /// Used for the local copy and for the download alike. Manifest is set last, so it is non-null
    /// only once the bundle manager has taken the manifest.
    /// </summary>
    private void install(AssetBundleManifest manifest)
    {
        bundleManager.CacheManifest(manifest, manifestInfo.Version, crContent);
        Manifest = manifest;
    }
}
