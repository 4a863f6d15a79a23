using System.Globalization;

namespace vrk.core.bundles.cache;

/// <summary>Where the manifest of a branch is found, on the host and on this device.</summary>
/// <param name="AssetURL">Where manifests and bundles are found; ends with "/".</param>
/// <param name="VersionURL">Where version files are found; ends with "/".</param>
/// <param name="Locale">The name of the player's language, such as "en_US": each has a manifest of its own.</param>
/// <param name="Branch">The branch's name.</param>
/// <param name="PlatformFolder">The folder of the content for this kind of device; ends with "/".</param>
/// <param name="AntiCacheMechanism">What is added to addresses so that nobody on the way answers with something old.</param>
public readonly record struct BundleConfig(
    string AssetURL, string VersionURL, string Locale, string Branch, string PlatformFolder, string AntiCacheMechanism)
{
    /// <summary>That of a branch, for the player's language.</summary>
    public static BundleConfig Of(BundleManager manager, string branch) => new(
        manager.AssetURL,
        manager.VersionURL,
        TextLocalization.CurrentLocale.ToString(),
        branch,
        manager.PlatformFolder,
        AssetRequester.Find().antiCacheMechanism);

    /// <summary>Whether a branch is of the second kind.</summary>
    public static bool IsCR(string branch) => branch.StartsWith("CRContent", StringComparison.Ordinal);

    /// <summary>What the names of all copies have in common that count for this address.</summary>
    internal string Origin => $"{AssetURL.Replace('/', '_').Replace(":", "")}_{PlatformFolder.Replace('/', '_')}";

    /// <summary>Where this device keeps its copies, below the player's data folder and without an ending.</summary>
    public string getManifestPath(bool isCR) => $"{Path.DirectorySeparatorChar}{Locale}{(isCR ? Branch : "")}{Origin}";

    public string getManifestVersionFilePath(bool isCR) => getManifestPath(isCR) + ".version";

    public string getManifestFilePath(bool isCR) => getManifestPath(isCR) + ".manifestbf";

    /// <param name="isCR">Whether the branch is of the second kind.</param>
    /// <param name="version">The version on the host.</param>
    public ManifestInfo getManifestInfo(bool isCR, int version) => new(getManifestVersionFilePath(isCR), getManifestFilePath(isCR), version);

    public string getManifestVersionURL() => $"{VersionURL}bundles-2/{Branch}/{PlatformFolder}manifest.version{AntiCacheMechanism}";

    public string getManifestURL(int version) => string.Create(
        CultureInfo.InvariantCulture,
        $"{AssetURL}bundles-2/{Branch}/{PlatformFolder}{Locale}_manifest_{version}.manifest{AntiCacheMechanism}");
}
