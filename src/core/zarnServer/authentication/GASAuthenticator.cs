namespace vrk.core.zarnServer.authentication;

/// <summary>Signs in with an account of a partner.</summary>
public sealed class GASAuthenticator : BaseZarnAuthenticator<IGASCredentials>
{
    public const string AuthType = "GAS";

    protected override string authType => AuthType;

    protected override object prove(IGASCredentials credentials) =>
        new AuthenticateGASAuthToken(credentials.UserID, credentials.Token);
}
