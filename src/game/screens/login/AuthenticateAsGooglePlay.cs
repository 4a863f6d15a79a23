using vantrel.preferences;
using vrk.core.device;
using vrk.platform;

namespace vantrel.login;

/// <summary>Plays with the account that belongs to the player's account of a phone's games service.</summary>
public sealed class AuthenticateAsGooglePlay(AsyncConnection connection, GetSIICredentials credentials) : PlatformAuthenticationCommand(connection)
{
    protected override GetPlatformTokenBase getAuthTokenCommand() => new GetGooglePlayPlatformToken(
        $"{Prefs.Instance.PlatformAuthURL.Get().Get()}/account/v1/vantrel/googleplay",
        credentials.LoginCredentialID,
        credentials.AndroidCredentials?.GooglePlayToken ?? "",
        credentials.AndroidCredentials?.GooglePlayName ?? "",
        DeviceUniqueIdentifier.ID);
}
