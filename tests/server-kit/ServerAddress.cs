using System.Security.Cryptography.X509Certificates;

namespace vantrel.server.testing;

/// <summary>Where clients find a server, which may run in another program.</summary>
public sealed record ServerAddress(int GatewayPort, string WebAddress, X509Certificate2 Authority)
{
    public static implicit operator ServerAddress(LocalServer server) => new(server.GatewayPort, server.WebAddress, server.Authority);
}
