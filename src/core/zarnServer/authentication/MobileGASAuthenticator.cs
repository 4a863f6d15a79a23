namespace vrk.core.zarnServer.authentication;

/// <summary>Signs in with a mobile account of a partner.</summary>
public sealed class MobileGASAuthenticator : BaseZarnAuthenticator<IMobileGASCredentials>
{
    protected override string authType => GASAuthenticator.AuthType;

    protected override object prove(IMobileGASCredentials credentials) =>
        new AuthenticateGASMobile(credentials.MobileID, credentials.Token, credentials.Social, credentials.DeviceID);
}
