namespace vrk.core.zarnServer.authentication;

/// <summary>Signs in with a token of the account service.</summary>
public sealed class PlatformAuthenticator : BaseZarnAuthenticator<IPlatformCredentials>
{
    public const string AuthType = "platform";

    protected override string authType => AuthType;

    protected override object prove(IPlatformCredentials credentials) =>
        new AuthenticateWithPlatformToken(JSON.Deserialize<Dictionary<string, object?>>(credentials.Token));
}
