namespace vrk.core.zarnServer.authentication;

/// <summary>Signs in as the guest of a device, which needs no announcement.</summary>
public sealed class GuestGASAuthenticator : BaseZarnAuthenticator<IGuestGASCredentials>
{
    protected override string authType => GASAuthenticator.AuthType;

    protected override Task authenticate(ZarnSession session, IGuestGASCredentials credentials, CancellationToken cancel)
    {
        session.Write(new AuthenticateGASGuest(credentials.UniqueID));
        return Task.CompletedTask;
    }
}
