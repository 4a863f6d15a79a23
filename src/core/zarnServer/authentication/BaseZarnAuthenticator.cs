using vrk.core.zarnServer.messages;

namespace vrk.core.zarnServer.authentication;

/// <summary>Signs players in with credentials of one kind.</summary>
public abstract class BaseZarnAuthenticator<TCredentials> : IZarnAuthenticator
    where TCredentials : class, ICredentials
{
    /// <summary>The server's name for this way to sign in.</summary>
    protected abstract string authType { get; }

    /// <summary>Whether the server says when it wants the proof.</summary>
    protected virtual bool isAnnounced => true;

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

        NetworkMessageEvent? answer = null;

        if (isAnnounced)
        {
            session.Write(Outgoing.StartAuthentication(authType));
            answer = await waitForMessage<RequestAuthToken>(session, cancel);
        }

        if (answer is not AuthenticationResultMessage)
        {
            session.Write(prove(typed));
            answer = await waitForMessage<AuthenticationResultMessage>(session, cancel);
        }

        session.Authentication = AuthenticationResult.FromMessage(answer);
        return session.Authentication.Succeeded;
    }

    /// <summary>The message that shows the server the credentials.</summary>
    protected abstract object prove(TCredentials credentials);

    /// <summary>
    /// Other messages that come before are dropped, but not the server's decision: it may refuse whoever only wants to sign in.
    /// </summary>
    private static async Task<NetworkMessageEvent> waitForMessage<TMessage>(ZarnSession session, CancellationToken cancel)
        where TMessage : NetworkMessageEvent
    {
        while (await session.Read(cancel) is { } message)
        {
            if (message is TMessage or AuthenticationResultMessage)
            {
                return message;
            }
        }

        throw new IOException($"Disconnected while waiting for message with type: {typeof(TMessage)}");
    }
}
