/*
 * Numbers the ways in which loading content can fail, for use in an ErrorInfo. A value is either a
 * complete code or a base for a sum with an HTTP status. Code such as SceneRequest returns a
 * constant directly as its ErrorInfo, while Explain pairs a code with a message in an exception
 * that is created but not thrown.
 */
using System.Globalization;
using vrk.core.errors;

namespace vrk.core.bundles.cache;

/// <summary>What can go wrong with downloaded content. The HTTP status is added to a code that ends with "PREFIX".</summary>
public static class AssetBundleErrorCodes
{
    /// <summary>
    /// The three bases lie 100000 apart, so sums with a three-digit status can't collide: 1900000 +
    /// 404 gives 1900404.
    /// </summary>
    public const int MANIFEST_VERSION_DOWNLOAD_ERROR_PREFIX = 1700000;
    public const int MANIFEST_DOWNLOAD_HTTP_ERROR_PREFIX = 1800000;
    public const int BUNDLE_DOWNLOAD_ERROR_PREFIX = 1900000;

    public const int BUNDLE_ASSET_MISSING_ERROR = 2000000;
    /// <summary>
    /// SceneRequest returns this when no scene path in the open bundle matches the requested name.
    /// </summary>
    public const int BUNDLE_ASSET_TYPE_ERROR = 2000001;
    public const int CANT_WRITE_UNSPECIFIC_EXCEPTION = 2000010;
    public const int CANT_WRITE_NO_PERMISSION = 2000020;
    public const int CANT_WRITE_FILE_PATH_INVALID = 2000030;
    public const int CANT_PARSE_MANIFEST = 2000110;

    public const int MANIFEST_VERSION_DOWNLOAD_NO_RESPONSE = 3700010;
    public const int MANIFEST_DOWNLOAD_NO_RESPONSE = 3700020;
    public const int BUNDLE_DOWNLOAD_DISK_FULL = 3700025;
    public const int BUNDLE_DOWNLOAD_NO_RESPONSE = 3700030;
    public const int BUNDLE_DOWNLOAD_TIMEOUT = 3700031;
    public const int BUNDLE_DOWNLOAD_UNKNOWN_ERROR = 3700035;
    public const int ASSET_REQUEST_BUNDLE_NULL = 3700040;
    public const int BUNDLE_REQUEST_NULL = 3700050;
    public const int BUNDLE_CRC_MISMATCH = 3700055;
    public const int BUNDLE_REQUEST_BUNDLE_NAME_NOT_IN_MANIFEST = 3700060;
    public const int BUNDLE_DOWNLOAD_DEFERRED = 3700065;
    public const int MANIFEST_DOWNLOAD_EXCEPTION_UNSPECIFIC = 3700100;

    /// <summary>An error that tells those who read logs more than its code does.</summary>
    internal static ErrorInfo Explain(int code, FormattableString message) =>
        new() { Code = code, Exception = new Exception(message.ToString(CultureInfo.InvariantCulture)) };
}
