using vrk.core.errors;

namespace vrk.core.obb;

/// <summary>Why the expansion file on this device is not the one on the host.</summary>
public static class AssertObbErrorCodes
{
    /// <summary>There is no file, or an empty one.</summary>
    public const int LOCAL_OBB_DOES_NOT_EXIST = 1;

    public const int LOCAL_OBB_PARTIAL_DOWNLOAD = 2;

    /// <summary>It was deleted.</summary>
    public const int LOCAL_OBB_TOO_LARGE = 3;

    /// <summary>Added to the HTTP status with which the host refused to tell the length.</summary>
    public const int HEADER_DOWNLOAD_PREFIX = 1000000;

    public const int REMOTE_OBB_DOES_NOT_EXIST = 1000403;

    public static int Get_HEADER_ERROR(int code) => code + HEADER_DOWNLOAD_PREFIX;

    public static int Get_HEADER_ERROR(ErrorInfo status) => Get_HEADER_ERROR(status.Code);

    /// <summary>Whether asking once more would change nothing.</summary>
    public static bool Is_Terminal_Error(ErrorInfo status) => status.Code
        is LOCAL_OBB_DOES_NOT_EXIST
        or LOCAL_OBB_PARTIAL_DOWNLOAD
        or LOCAL_OBB_TOO_LARGE
        or DownloadObbErrorCodes.LOCAL_OBB_CHECKSUM_MISMATCH
        or REMOTE_OBB_DOES_NOT_EXIST;
}
