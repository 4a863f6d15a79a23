/*
 * Downloads the small version text of a branch, and read turns it into a ManifestInfo or an error.
 * ManifestInfo is set only when the text was a number, so callers have to look at Success or
 * Status first.
 */
using System.Collections;
using System.Globalization;
using vrk.core.bundles.cache;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.core.bundles.commands;

/// <summary>Asks the content host which manifest of a branch is the present one.</summary>
public sealed class LoadManifestVersion(BundleConfig config, bool isCRManifest) : Command, IFailable
{
    public ErrorInfo Status { get; private set; }

    public bool Success => Status.Succeeded;

    /// <summary>The answer, if the command has succeeded.</summary>
    public ManifestInfo ManifestInfo { get; private set; }

    protected override IEnumerator execute()
    {
        var url = config.getManifestVersionURL();
        var request = new HttpGetRequest(url);

        foreach (var step in request)
        {
            yield return step;
        }

        Status = read(url, request.Response);

        if (Status.Failed)
        {
            Log.Error($"Error loading manifest version: {Status}");
        }
    }

    /// <summary>
    /// The body is checked before the response's success, so an empty answer counts as no response
    /// whatever its code. A 404 with some text gets past that check and is reported with the prefix
    /// joined with 404.
    /// </summary>
    private ErrorInfo read(string url, in WebResponseData response)
    {
        if (response.Data is null or { Length: 0 })
        {
            return AssetBundleErrorCodes.Explain(
                AssetBundleErrorCodes.MANIFEST_VERSION_DOWNLOAD_NO_RESPONSE,
                $"Failed to download manifest version, no response! url: {url}, responseCode: {response.Code}");
        }

        if (!response.Success)
        {
            return AssetBundleErrorCodes.Explain(
                AssetBundleErrorCodes.MANIFEST_VERSION_DOWNLOAD_ERROR_PREFIX + response.Code,
                $"Failed to download manifest version! url: {url}, isNetworkError: {response.HasNetworkError}, isHttpError: {response.HasHttpError}, responseCode: {response.Code}");
        }

        // The invariant culture keeps the device's language out of it. White space around the
        // number is allowed, so a text of 42 with a line end still gives 42.
        if (!int.TryParse(response.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var version))
        {
            return AssetBundleErrorCodes.Explain(
                AssetBundleErrorCodes.MANIFEST_VERSION_DOWNLOAD_ERROR_PREFIX + response.Code, $"The manifest version at {url} is no number!");
        }

        ManifestInfo = config.getManifestInfo(isCRManifest, version);
        return ErrorInfo.NONE;
    }
}
