using System.Collections;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.platform;

/// <summary>Asks the account service for a token.</summary>
/// <param name="authServerURL">The whole address that gives such tokens.</param>
public abstract class GetPlatformTokenBase(string authServerURL) : Command, IFailable
{
    private ErrorInfo? status;

    /// <summary>Success, the HTTP status of a refusal, or −1 with the cause.</summary>
    public virtual ErrorInfo Status => status ?? throw new InvalidOperationException("Command not completed");

    /// <summary>The HTTP status; 0 without an answer.</summary>
    public long ResponseCode { get; private set; }

    /// <summary>What the service said when it refused.</summary>
    public AuthResponseError? ResponseError { get; private set; }

    public PlatformToken? PlatformToken { get; private set; }

    protected string authServerURL { get; } = authServerURL;

    protected override IEnumerator execute()
    {
        var request = generateHttpTokenRequest();

        foreach (var step in request)
        {
            yield return step;
        }

        ResponseCode = request.Response.Code;
        status = judge(request.Response);
    }

    protected abstract VrkWebRequestCommand generateHttpTokenRequest();

    private static ErrorInfo unexpected(Exception failure) => new() { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure };

    private ErrorInfo judge(in WebResponseData response)
    {
        if (response.HasNetworkError)
        {
            return unexpected(new Exception(response.ErrorMessage));
        }

        var text = response.Text ?? "";

        try
        {
            if (!response.HasHttpError)
            {
                PlatformToken = JsonHelper.Deserialize<PlatformToken>(text);
                return ErrorInfo.NONE;
            }

            if (BarredAccounts.KeyOf(text) is { } key)
            {
                ResponseError = new AuthResponseError { Code = (int)ApiStatus.Forbidden, Text = text, LocKey = key };
                return ResponseError.Code;
            }

            ResponseError = JsonHelper.Deserialize<AuthResponseError>(text);
            return response.Code;
        }
        catch (Exception unreadable)
        {
            return unexpected(unreadable);
        }
    }
}
