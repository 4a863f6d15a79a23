using vrk.core.errors;

namespace vrk.core.obb;

/// <summary>Why the expansion file could not be downloaded.</summary>
public static class DownloadObbErrorCodes
{
    /// <summary>Added to the HTTP status with which the host refused the file.</summary>
    public const int DOWNLOAD_PREFIX = 1000000;

    /// <summary>The host fell silent before the end. What has come is kept.</summary>
    public const int DOWNLOAD_INCOMPLETE = 1000001;

    public const int STORAGE_INSUFFICIENT = 1000002;

    public const int NO_INTERNET_CONNECTION = 1000003;

    /// <summary>The whole file is there, but it is not the host's.</summary>
    public const int LOCAL_OBB_CHECKSUM_MISMATCH = 1000004;

    /// <summary>The folder for the file is gone.</summary>
    public const int EXTERNAL_STORAGE_NOT_AVAILABLE = 1000005;

    public const int REMOTE_OBB_DOES_NOT_EXIST = 1000403;

    public static int Get_DOWNLOAD_ERROR(int statusCode) => statusCode + DOWNLOAD_PREFIX;

    /// <summary>Whether trying once more would change nothing.</summary>
    internal static bool IsFinal(ErrorInfo status) => status.Code
        is STORAGE_INSUFFICIENT
        or LOCAL_OBB_CHECKSUM_MISMATCH
        or EXTERNAL_STORAGE_NOT_AVAILABLE
        or REMOTE_OBB_DOES_NOT_EXIST;
}
