using vantrel.server;
using vrk.core.networking;

namespace vantrel.testing;

public static class LocalServerExtensions
{
    /// <summary>Has a game use a local server for everything, before it starts. It signs in the guest of this device, who isn't asked for anything.</summary>
    public static void Connect(this HeadlessGame game, LocalServer server)
    {
        game.Host.Options["gatewayPort"] = $"{server.GatewayPort}";
        game.Host.Options["webServices"] = server.WebAddress;
        game.Host.Options["skipOpening"] = "true";
        game.Engine.Preferences.SetInt("autoLoginGuest", 1);
        LocalAuthority.Trust(server.Authority);
    }
}
