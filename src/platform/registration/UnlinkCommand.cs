using System.Collections;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.platform.registration;

/// <summary>Has the account service forget that the player's account belongs to one of another system.</summary>
public abstract class UnlinkCommand(string url, PlatformToken platformToken) : Command, IFailable
{
    private const int success = 200;

    /// <summary>Null until the service has answered.</summary>
    public WebResponseData? Response { get; private set; }

    /// <summary>Only once the service has answered.</summary>
    public ErrorInfo Status =>
        Response is not { } response ? throw new InvalidOperationException("Do not query status until completed!")
        : response.Code == success ? ErrorInfo.NONE
        : new ErrorInfo { Code = response.Code, Exception = new HttpRequestException(response.ErrorMessage) };

    protected override IEnumerator execute()
    {
        var request = new SubmitWWWPostingJSON(url, platformToken);
        yield return request;
        Response = request.Response;
    }
}

/// <summary>The player's account of one kind of console.</summary>
public sealed class UnlinkNintendoAccount(string platformAuthURL, string nsaIDToken, PlatformToken platformToken)
    : UnlinkCommand($"{platformAuthURL}/account/v1/unlinkNintendoAccount?token={Uri.EscapeDataString(nsaIDToken)}", platformToken);

/// <summary>That of another kind of console.</summary>
public sealed class UnlinkXboxLiveAccount(string platformAuthURL, string clientName, string xstsToken, PlatformToken platformToken)
    : UnlinkCommand($"{platformAuthURL}/account/v1/{clientName}/unlinkXboxLiveAccount?xstsToken={Uri.EscapeDataString(xstsToken)}", platformToken);
