/*
 * Serves as the configuration that ContentGame hands to the manager: both URLs are the test
 * host's, and errors and new attempts end up in a list that tests can read.
 */
using vrk.core.errors;

namespace vrk.core.bundles.tests;

/// <summary>Leads to a host, and notes what is reported.</summary>
public sealed class ContentConfig(string url) : IAssetBundleConfig
{
    public string AssetURL => url;

    public string VersionURL => url;

    public string Branch => ContentGame.Branch;

    public string CRContent => "CRContent4";

    public string Environment => "";

    public int MaxConcurrentRequests { get; set; } = 6;

    public bool SkipDownload { get; set; }

    /// <summary>Such as "ui_1: 3700050" and "ui_1: 2 Successful".</summary>
    public List<string> Reports { get; } = [];

    public void HandleError(string request, ErrorInfo error) => Reports.Add($"{request}: {error.Code}");

    public void HandleReattempt(string request, int number, string status, ErrorInfo error) => Reports.Add($"{request}: {number} {status}");

    /// <summary>
    /// With null the first comparison is already false, so VersionURL is not read from it. Both
    /// URLs decide equality, and the hash code needs just one of them, since equal configurations
    /// share it.
    /// </summary>
    public bool Equals(IAssetBundleConfig? other) => other?.AssetURL == AssetURL && other.VersionURL == VersionURL;

    public override bool Equals(object? obj) => Equals(obj as IAssetBundleConfig);

    public override int GetHashCode() => AssetURL.GetHashCode(StringComparison.Ordinal);
}
