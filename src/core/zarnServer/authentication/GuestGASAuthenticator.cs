namespace vrk.core.zarnServer.authentication;

/// <summary>Signs in as the guest of a device, which needs no announcement.</summary>
public sealed class GuestGASAuthenticator : BaseZarnAuthenticator<IGuestGASCredentials>
{
    protected override string authType => GASAuthenticator.AuthType;

    protected override bool isAnnounced => false;

    protected override object prove(IGuestGASCredentials credentials) =>
        new AuthenticateGASGuest(credentials.UniqueID);
}
