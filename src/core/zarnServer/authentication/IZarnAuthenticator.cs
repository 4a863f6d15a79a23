namespace vrk.core.zarnServer.authentication;

/// <summary>Signs a player in over a session that is connected and that nobody else reads from.</summary>
public interface IZarnAuthenticator
{
    /// <returns>Whether the server accepts the credentials. The session knows why if it doesn't.</returns>
    /// <exception cref="IOException">The connection ended before the server had decided.</exception>
    Task<bool> Authenticate(ZarnSession session, ICredentials credentials, CancellationToken cancel);
}
