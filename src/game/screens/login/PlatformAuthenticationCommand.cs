using System.Collections;
using System.Text.RegularExpressions;
using vrk.core.zarnServer.authentication;
using vrk.platform;

namespace vantrel.login;

/// <summary>Signs in with a token of the account service.</summary>
public abstract partial class PlatformAuthenticationCommand(AsyncConnection connection) : AuthenticationCommand(connection)
{
    /// <summary>What the account service calls a refusal because of the player's region. Only then its own words are shown.</summary>
    protected const int GeoFencingErrorCode = 3;

    private GetPlatformTokenBase? asking;

    public override void Prepare()
    {
        asking = getAuthTokenCommand();
        CommandUtil.Execute(asking);
    }

    protected override IZarnAuthenticator createAuthenticator() => new PlatformAuthenticator();

    protected override IEnumerator getCredentials(Action<ICredentials> setCredentials, Action<string, string, ErrorTypes> onError)
    {
        if (connection.Session?.ValidAuthTypes.Contains("platform") != true)
        {
            throw new InvalidOperationException("Platform not a valid authentication type");
        }

        if (asking is null)
        {
            Prepare();
        }

        while (!asking!.Completed)
        {
            yield return null;
        }

        if (asking.PlatformToken.IsValid())
        {
            PlatformProvider.SetToken(asking.PlatformToken);
            setCredentials(new PlatformCredentials(JsonHelper.Serialize(asking.PlatformToken)));
        }
        else
        {
            IsRefused = (ApiStatus)asking.ResponseCode is ApiStatus.Forbidden or ApiStatus.EmailNotVerified;
            var (error, infoUrl, type) = explain(asking);
            onError(error, infoUrl, type);
        }
    }

    /// <summary>Makes the question for the token.</summary>
    protected abstract GetPlatformTokenBase getAuthTokenCommand();

    private static (string Error, string InfoUrl, ErrorTypes Type) explain(GetPlatformTokenBase asked)
    {
        switch ((ApiStatus)asked.ResponseCode)
        {
            case ApiStatus.Success:
                return ("", "", ErrorTypes.Error);
            case ApiStatus.None:
                return (L.LT("error.checkNetwork"), "", ErrorTypes.Error);
            case ApiStatus.UnknownError:
                return (L.LT("login.unknownError"), "", ErrorTypes.Error);
            case ApiStatus.EmailNotVerified:
                return (L.LT("Error.Accounts.EmailNotVerified"), "", ErrorTypes.Warning);
            case ApiStatus.Forbidden:
                return explain(asked.ResponseError);
            default:
                Log.Error($"Received unhandled error status during authentication: {asked.Status}");
                return (L.LT("login.unknownError"), "", ErrorTypes.Error);
        }
    }

    private static (string Error, string InfoUrl, ErrorTypes Type) explain(AuthResponseError? refusal)
    {
        var error = refusal switch
        {
            { Code: GeoFencingErrorCode, Text: { } text } => link().Replace(text, "$1"),
            _ => Refusals.Explain(refusal?.LocKey, refusal?.Text, "Error.Accounts.Forbidden"),
        };
        return refusal?.InfoUrl is { Length: > 0 } url ? (error, url, ErrorTypes.ErrorWithUrl) : (error, "", ErrorTypes.Error);
    }

    [GeneratedRegex("""<a.*?href=['"](.*?)['"]>.*?</a>""")]
    private static partial Regex link();
}
