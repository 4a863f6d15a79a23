using System.Globalization;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using vantrel.server;
using vantrel.server.storage;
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

    /// <summary>So much has to fit on the disk, in bytes, for a beginning.</summary>
    private const int leastRoom = 1 << 20;

    private readonly GatewayAddress? gateway;
    private readonly string? services;
    private readonly string folder;
    private readonly TestAccount? account;
    private readonly LocalServerSettings settings;
    private Task<LocalServer>? own;

    /// <param name="gateway">Null for a server of the program's own.</param>
    /// <param name="dataFolder">Where the player's files are, and the accounts of that one.</param>
    /// <param name="services">The address of the web services that go with a gateway. Null if they are on its next port.</param>
    /// <param name="account">Who is about to play there, if it is a test account.</param>
    /// <param name="isForDevelopers">Whether there are such accounts, and the server can be controlled from outside.</param>
    public GameServer(GatewayAddress? gateway, string dataFolder, string? services, TestAccount? account, bool isForDevelopers)
    {
        (this.gateway, this.services, folder, this.account) = (gateway, services, dataFolder, account);
        settings = LocalServerSettings.ForPlayers with
        {
            DataFolder = Path.Combine(dataFolder, "server"),
            HostFolder = Folders.Host,
            Packer = Folders.Packer,
            IsForDevelopers = isForDevelopers,
            IsPlayersOwn = true,
            IsAwaited = true,
        };
        own = gateway is null ? Task.Run(start) : null;
    }

    /// <summary>
    /// Ends when the server answers everything, or with what is wrong with its content. Players needn't wait for it: their game has enough to
    /// do until then.
    /// </summary>
    public Task Completion { get; private set; } = Task.CompletedTask;

    /// <summary>Lets the game trust a server of this machine. If the program's own could not start, it tries again.</summary>
    /// <returns>What the game has to know to find the server, by the keys of its settings.</returns>
    /// <exception cref="TroubleException">The player has to be told of something first, and then this can be called again.</exception>
    /// <exception cref="UsageException">There is no such test account.</exception>
    public async Task<IReadOnlyDictionary<string, string>> Introduce()
    {
        if (account is not null)
        {
            await Task.Run(account.Check);
        }

        try
        {
            await Task.Run(tryFolder);

            if (own is not null && (own.IsFaulted || Completion.IsFaulted))
            {
                Dispose();
                own = Task.Run(start);
            }

            if (own is not null)
            {
                await own;
            }

            if (account is { NeedsMatch: true })
            {
                await Completion;
            }
        }
        catch (NewerDataException newer)
        {
            throw TroubleException.OfNewerData(newer);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw TroubleException.OfFolder(folder, failure);
        }

        if (own?.FinishedResult() is { } server)
        {
            if (server.DamagedData is { } old)
            {
                server.ForgetDamagedData();
                throw TroubleException.OfDamage(old);
            }

            LocalAuthority.Trust(server.Authority);
            var found = configure("127.0.0.1", server.GatewayPort, server.WebAddress);

            found["ownerKey"] = server.OwnerKey!;

            if (server.ControlKey is { } key)
            {
                found["controlKey"] = key;
            }

            return found;
        }

        // One that runs alone on this machine has its authority where this user can read it.
        var (host, port) = gateway!;
        var file = Path.Combine(LocalServerSettings.SharedFolder, LocalServerSettings.AuthorityFile);

        if (LocalAuthority.IsLocal(host) && File.Exists(file))
        {
            try
            {
                LocalAuthority.Trust(X509Certificate2.CreateFromPem(await File.ReadAllTextAsync(file)));
            }
            catch (CryptographicException damaged)
            {
                // The server makes another one when it starts next.
                Log.Warning($"{file} can't be read. {damaged.Message}");
            }
        }

        return configure(host, port, services ?? $"https://{host}:{port + 1}");
    }

    /// <summary>One that is still starting ends with the process.</summary>
    public void Dispose()
    {
        if (own is { IsCompletedSuccessfully: true } && Completion.IsCompleted)
        {
            own.FinishedResult().Dispose();
        }
    }

    /// <summary>Much of the game does without the disk where it must, and players would only learn later that nothing was kept.</summary>
    private void tryFolder()
    {
        Directory.CreateDirectory(folder);
        using var trial = new FileStream(
            Path.Combine(folder, $"{Guid.NewGuid():N}.trial"), FileMode.CreateNew, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
        trial.Write(new byte[leastRoom]);
    }

    /// <summary>
    /// Takes the same port each time, since what was downloaded counts for the address that it came from. Another game that is
    /// open may have it.
    /// </summary>
    private LocalServer start()
    {
        LocalServer server;

        try
        {
            server = LocalServer.Open(settings with { Port = ownPort });
        }
        catch (Exception taken) when (taken is SocketException or IOException)
        {
            server = LocalServer.Open(settings);
        }

        Completion = Task.Run(() => complete(server));
        return server;
    }

    private void complete(LocalServer server)
    {
        try
        {
            server.Complete();
            account?.Prepare(server);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw TroubleException.OfFolder(folder, failure);
        }
    }

    private static Dictionary<string, string> configure(string host, int port, string webServices) => new()
    {
        ["GatewayHostname"] = host,
        ["gatewayPort"] = port.ToString(CultureInfo.InvariantCulture),
        ["webServices"] = webServices,
    };
}
