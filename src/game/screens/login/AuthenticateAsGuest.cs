using vantrel.preferences;
using vrk.core.device;
using vrk.platform;

namespace vantrel.login;

/// <summary>Plays as the guest of this device, whom a secret proves: the device's own identifier is in many reports.</summary>
public sealed class AuthenticateAsGuest(AsyncConnection connection) : PlatformAuthenticationCommand(connection)
{
    protected override GetPlatformTokenBase getAuthTokenCommand() =>
        new GetGuestPlatformToken($"{Prefs.Instance.PlatformAuthURL.Get().Get()}/account/v1/vantrel/guest", InstallationSecret.ReadForGuest());
}
