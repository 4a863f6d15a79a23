using vrk.core.zarnServer.messages;

namespace vrk.core.zarnServer.authentication;

/// <summary>Signs players in with credentials of one kind.</summary>
public abstract class BaseZarnAuthenticator<TCredentials> : IZarnAuthenticator
    where TCredentials : class, ICredentials
{
    /// <summary>The server's name for this way to sign in.</summary>
    protected abstract string authType { get; }

    public async Task<bool> Authenticate(ZarnSession session, ICredentials credentials, CancellationToken cancel)
    {
        ArgumentNullException.ThrowIfNull(session);
        ArgumentNullException.ThrowIfNull(credentials);

        if (!session.ValidAuthTypes.Contains(authType))
        {
            throw new ArgumentException($"{authType} is not in ValidAuthTypes");
        }

        if (credentials is not TCredentials typed)
        {
            throw new ArgumentException($"{credentials} cannot be used, {this} credentials must be {typeof(TCredentials).Name}");
        }

        await authenticate(session, typed, cancel);
        session.Authentication = AuthenticationResult.FromMessage(await waitForMessage<AuthenticationResultMessage>(session, cancel));
        return session.Authentication.Succeeded;
    }

    /// <summary>Shows the server the credentials. Its decision is heard by the caller.</summary>
    protected abstract Task authenticate(ZarnSession session, TCredentials credentials, CancellationToken cancel);

    /// <summary>Announces the proof and waits until the server wants it.</summary>
    protected async Task announce(ZarnSession session, CancellationToken cancel)
    {
        session.Write(Outgoing.StartAuthentication(authType));
        await waitForMessage<RequestAuthToken>(session, cancel);
    }

    /// <summary>Other messages that come before are dropped.</summary>
    private static async Task<TMessage> waitForMessage<TMessage>(ZarnSession session, CancellationToken cancel)
        where TMessage : NetworkMessageEvent
    {
        while (await session.Read(cancel) is { } message)
        {
            if (message is TMessage awaited)
            {
                return awaited;
            }
        }

        throw new IOException($"Disconnected while waiting for message with type: {typeof(TMessage)}");
    }
}
