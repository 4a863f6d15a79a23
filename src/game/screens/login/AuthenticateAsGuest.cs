using vantrel.preferences;
using vrk.core.device;
using vrk.core.zarnServer;
using vrk.platform;

namespace vantrel.login;

/// <summary>Plays as the guest of this device.</summary>
public sealed class AuthenticateAsGuest(AsyncConnection connection) : PlatformAuthenticationCommand(connection)
{
    protected override GetPlatformTokenBase getAuthTokenCommand() =>
        new GetGuestPlatformToken($"{Prefs.Instance.PlatformAuthURL.Get().Get()}/account/v1/vantrel/guest", DeviceUniqueIdentifier.ID);
}
