namespace vrk.platform;

/// <summary>How the account service answered: the HTTP status, which can also be another than these.</summary>
public enum ApiStatus
{
    /// <summary>There was no answer.</summary>
    None = 0,
    UnknownError = 1,
    Success = 200,
    BadRequest = 400,
    EmailNotVerified = 401,
    Forbidden = 403,
    Unreachable = 404,
    Timeout = 408,
    InternalServerError = 500,
    ServiceUnavailable = 503,
}
