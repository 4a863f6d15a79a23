using System.Globalization;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using vantrel.server;
using vrk.core.networking;

namespace vantrel.client;

/// <summary>
/// Whom the player plays with: one server inside the program, or one that runs already. Its own starts in the background, so
/// that the window need not wait for it.
/// </summary>
internal sealed class GameServer : IDisposable
{
    /// <summary>Below those that systems hand out by themselves.</summary>
    private const int ownPort = 29387;

    private readonly GatewayAddress? gateway;
    private readonly string? services;
    private readonly Task<LocalServer>? own;

    /// <param name="gateway">Null for a server of the program's own.</param>
    /// <param name="dataFolder">Where that one keeps its accounts.</param>
    /// <param name="services">The address of the web services that go with a gateway. Null if they are on its next port.</param>
    public GameServer(GatewayAddress? gateway, string dataFolder, string? services)
    {
        (this.gateway, this.services) = (gateway, services);
        own = gateway is null
            ? Task.Run(() => start(new LocalServerSettings
            {
                DataFolder = Path.Combine(dataFolder, "server"),
                ContentFolder = Folders.Host,
                ThinkingTime = TimeSpan.FromSeconds(0.5),
                SparesBeginners = true,
            }))
            : null;
    }

    /// <summary>Lets the game trust a server of this machine.</summary>
    /// <returns>What the game has to know to find the server, by the keys of its settings.</returns>
    public async Task<IReadOnlyDictionary<string, string>> Introduce()
    {
        if (own is not null)
        {
            var server = await own;
            LocalAuthority.Trust(server.Authority);
            return configure("127.0.0.1", server.GatewayPort, server.WebAddress);
        }

        // One that runs alone on this machine has its authority where this user can read it.
        var (host, port) = gateway!;
        var file = Path.Combine(LocalServerSettings.SharedFolder, LocalServerSettings.AuthorityFile);

        if (LocalAuthority.IsLocal(host) && File.Exists(file))
        {
            LocalAuthority.Trust(X509Certificate2.CreateFromPem(await File.ReadAllTextAsync(file)));
        }

        return configure(host, port, services ?? $"https://{host}:{port + 1}");
    }

    /// <summary>One that is still starting ends with the process.</summary>
    public void Dispose()
    {
        if (own is { IsCompletedSuccessfully: true })
        {
            own.FinishedResult().Dispose();
        }
    }

    /// <summary>
    /// Takes the same port each time, since what was downloaded counts for the address that it came from. Another game that is
    /// open may have it.
    /// </summary>
    private static LocalServer start(LocalServerSettings settings)
    {
        try
        {
            return LocalServer.Start(settings with { Port = ownPort });
        }
        catch (Exception taken) when (taken is SocketException or IOException)
        {
            return LocalServer.Start(settings);
        }
    }

    private static Dictionary<string, string> configure(string host, int port, string webServices) => new()
    {
        ["GatewayHostname"] = host,
        ["gatewayPort"] = port.ToString(CultureInfo.InvariantCulture),
        ["webServices"] = webServices,
    };
}
