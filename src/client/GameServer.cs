using System.Globalization;
using System.Net;
using System.Security.Cryptography.X509Certificates;
using vantrel.server;
using vrk.core.networking;

namespace vantrel.client;

/// <summary>Whom the player plays with: one server inside the program, or the one behind the gateway that was named.</summary>
internal sealed class GameServer : IDisposable
{
    private readonly LocalServer? own;
    private readonly X509Certificate2? authority;

    /// <param name="gateway">Its host, a colon and the port; null for a server of the program's own.</param>
    /// <param name="dataFolder">Where that one keeps its accounts.</param>
    public GameServer(string? gateway, string dataFolder)
    {
        if (gateway is null)
        {
            own = LocalServer.Start(new LocalServerSettings { DataFolder = Path.Combine(dataFolder, "server") });
            authority = own.Authority;
            Configuration = configure("127.0.0.1", own.GatewayPort, own.WebAddress);
            return;
        }

        if (gateway.Split(':') is not [{ Length: > 0 } host, var digits]
            || !int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var port) || port > IPEndPoint.MaxPort)
        {
            throw new UsageException($"--gateway needs a host and port like localhost:39389, not \"{gateway}\".");
        }

        // One that runs alone on this machine has its web services on the next port, and its authority where this user can read it.
        var isLocal = LocalAuthority.IsLocal(host);
        var file = Path.Combine(LocalServerSettings.SharedFolder, LocalServerSettings.AuthorityFile);
        authority = isLocal && File.Exists(file) ? X509Certificate2.CreateFromPem(File.ReadAllText(file)) : null;
        Configuration = configure(host, port, isLocal ? $"https://{host}:{port + 1}" : null);
    }

    /// <summary>What the game has to know to find the server, by the keys of its settings.</summary>
    public IReadOnlyDictionary<string, string> Configuration { get; }

    /// <summary>Lets the game trust a server of this machine.</summary>
    public void Introduce()
    {
        if (authority is not null)
        {
            LocalAuthority.Trust(authority);
        }
    }

    public void Dispose() => own?.Dispose();

    private static Dictionary<string, string> configure(string host, int port, string? webServices)
    {
        var known = new Dictionary<string, string>
        {
            ["GatewayHostname"] = host,
            ["gatewayPort"] = port.ToString(CultureInfo.InvariantCulture),
        };

        if (webServices is not null)
        {
            known.Add("platformAuthURL", webServices);
        }

        return known;
    }
}
