using vantrel.server;
using vrk.core.networking;

namespace vantrel.testing;

public static class LocalServerExtensions
{
    /// <summary>Has a game use a local server for everything, before it starts.</summary>
    public static void Connect(this HeadlessGame game, LocalServer server)
    {
        game.Host.Options["gatewayPort"] = $"{server.GatewayPort}";
        game.Host.Options["webServices"] = server.WebAddress;
        LocalAuthority.Trust(server.Authority);
    }
}
