/*
 * Carries the data set's name and an error code along with the message, so that a failure of
 * storage or server can be thrown or, through the conversion to ErrorInfo, handed back as a
 * result.
 */
using vrk.core.errors;

namespace vrk.core.serverData;

/// <summary>Something went wrong with a data set that the client keeps.</summary>
public sealed class CacheableDataException(string dataType, string message = "", int code = CacheableDataException.NONSPECIFIC_ERROR)
    : Exception(message)
{
    public const int NONSPECIFIC_ERROR = 1;
    public const int STORAGE_UNAVAILABLE_ERROR = 101;
    public const int STORAGE_WRITE_ERROR = 102;
    public const int CHECKSUM_MATCH_STORAGE_READ_ERROR = 103;
    public const int CHECKSUM_DIFF_STORAGE_READ_ERROR = 104;
    /// <summary>
    /// CachedDataProvider only warns about this one, as a request without checksums brings the
    /// whole data set anyway.
    /// </summary>
    public const int CACHED_CHECKSUM_FORMAT_ERROR = 105;
    public const int CACHED_DATA_FORMAT_ERROR = 106;
    public const int CLEAR_DATA_FAILED_ERROR = 107;
    public const int SERVER_RESPONSE_ERROR = 201;
    public const int MULTIPART_MESSAGE_DUPLICATED = 202;
    public const int MULTIPART_MESSAGE_MISSING = 203;

    public string DataType => dataType;

    public int ErrorCode => code;

    public static implicit operator ErrorInfo(CacheableDataException failure) => new() { Code = failure.ErrorCode, Exception = failure };
}
