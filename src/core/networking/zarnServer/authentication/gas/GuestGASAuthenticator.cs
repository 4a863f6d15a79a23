/*
 * Signs a guest in by writing a single message with the credentials' UniqueID to the session.
 */
using vrk.core.zarnServer;
using vrk.core.zarnServer.authentication;
using vrk.core.zarnServer.authentication.messages.outgoing;

namespace vrk.core.networking.zarnServer.authentication.gas;

/// <summary>Signs in as the guest of a device, which needs no announcement.</summary>
public sealed class GuestGASAuthenticator : BaseZarnAuthenticator<GuestGASCredentials>
{
    protected override string authType => GASAuthenticator.AuthType;

    protected override Task authenticate(ZarnSession session, GuestGASCredentials credentials, CancellationToken cancel)
    {
        session.Write(new AuthenticateGASGuest(credentials.UniqueID));
        // Complete as soon as the message is written: the task says nothing of the server's
        // answer.
        return Task.CompletedTask;
    }
}
