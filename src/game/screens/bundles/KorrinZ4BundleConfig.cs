/*
 * Gives the bundle loader its addresses, branches and limits, and logs what fails there. Addresses
 * and environment are read from the preferences once, at construction, so a later change only
 * reaches a config made afterwards; LoadZ4Bundles makes a new one for each run.
 */
using System.Globalization;
using vantrel.preferences;
using vantrel.startup;
using vrk.core.bundles;
using vrk.core.errors;

namespace vantrel.bundles;

/// <summary>Where the game's content comes from.</summary>
public sealed class KorrinZ4BundleConfig : IAssetBundleConfig
{
    /// <summary>
    /// The order counts: Branch and CRContent pick their entries by index.
    /// </summary>
    public static readonly IReadOnlyList<string> Branches = [ClientVersion.Branch, ClientVersion.CRContent];

    public string AssetURL { get; } = Prefs.Instance.AssetURL.Get() + "/";

    public string VersionURL { get; } = Prefs.Instance.AssetVersionURL.Get() + "/";

    public string Branch => Branches[0];

    public string CRContent => Branches[1];

    public string Environment { get; } = Prefs.Instance.SettingNamespace.Get();

    public int MaxConcurrentRequests => 6;

    public bool SkipDownload => false;

    public void HandleError(string request, ErrorInfo error) =>
        Log.Warning($"{nameof(KorrinZ4BundleConfig)} error: {request}/{error}");

    public void HandleReattempt(string request, int number, string status, ErrorInfo error)
    {
        var report = string.Create(
            CultureInfo.InvariantCulture,
            $"{nameof(KorrinZ4BundleConfig)} reattempt : {request} attempt: {number} status: {status} error:{error.Code}");

        // Only this status is logged as an error, the others as warnings.
        if (status == "Max-Failed")
        {
            Log.Error(report);
        }
        else
        {
            Log.Warning(report);
        }
    }

    /// <summary>
    /// Only the two addresses decide; GetHashCode combines the same two, so equal configs share a
    /// hash.
    /// </summary>
    public bool Equals(IAssetBundleConfig? other) => other?.AssetURL == AssetURL && other.VersionURL == VersionURL;

    public override bool Equals(object? obj) => Equals(obj as IAssetBundleConfig);

    public override int GetHashCode() => HashCode.Combine(AssetURL, VersionURL);
}
