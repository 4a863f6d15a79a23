/*
 * Supplies the base command with a token request that carries the name and password to the account
 * service.
 */
using vantrel.preferences;
using vrk.platform;

namespace vantrel.login;

/// <summary>Plays with an account, whose password the player knows.</summary>
public sealed class Authenticate : PlatformAuthenticationCommand
{
    private readonly string username;
    private readonly string password;

    public Authenticate(AsyncConnection connection, string username, string password)
        : base(connection)
    {
        // A null or empty value throws here, before any request exists.
        ArgumentException.ThrowIfNullOrEmpty(username);
        ArgumentException.ThrowIfNullOrEmpty(password);
        (this.username, this.password) = (username, password);
    }

    /// <summary>
    /// The service's address is read when the request is made, not at construction.
    /// </summary>
    protected override GetPlatformTokenBase getAuthTokenCommand() =>
        new GetPlatformToken($"{Prefs.Instance.PlatformAuthURL.Get().Get()}/account/v1/vantrel/auth", username, password);
}
