using vrk.core.device;
using vrk.core.errors;
using vrk.core.zarnServer.messages;
using vrk.core.zarnServer.socket;

namespace vrk.core.zarnServer.gateway;

/// <summary>Connects through a gateway, which names the game server. Made on the main thread, used on any.</summary>
public sealed class GatewayConnector(
    string hostname,
    int port,
    string clientVersion,
    SocketOptions? socketOptions = null,
    IReadOnlyDictionary<string, string>? clientParameters = null,
    ZarnSocketLogConfiguration? logConfiguration = null) : IZarnConnector
{
    private readonly SocketOptions options = socketOptions ?? new SocketOptions();
    private readonly IReadOnlyDictionary<string, string> parameters = clientParameters ?? new VRKSystemInfo();

    /// <summary>What to tell the player if the last attempt came to nothing; null if there is nothing to say.</summary>
    public GatewayConnectorError? Error { get; private set; }

    /// <summary>Whether the gateway has named a game server in the last attempt.</summary>
    internal bool HasServer { get; private set; }

    public async Task<ZarnSession?> Connect(CancellationToken cancel)
    {
        Error = new(new LocalizedString("login.connectionError.couldNotConnectToGateway"));

        try
        {
            var answer = await Ask(new RequestConnectionServiceWithVersion(clientVersion), cancel);
            Error = answer is GatewayError or UpgradeClient && ((RefusalMessage)answer).Reason is { } reason
                ? new(new LocalizedString(reason.ID))
                : null;
            return answer as ZarnSession;
        }
        catch (Exception failure) when (!cancel.IsCancellationRequested)
        {
            ExceptionUtil.LogNetworkException(failure, networkFailureAsWarning: true);
            return null;
        }
    }

    /// <summary>Asks the gateway for a game server, and that for a session.</summary>
    /// <returns>A <see cref="ZarnSession"/>, or what was answered in its place. Null if the gateway said nothing.</returns>
    internal Task<object?> Ask(object request, CancellationToken cancel) => SessionRequest.InTime(limited => ask(request, limited), cancel);

    private async Task<object?> ask(object request, CancellationToken cancel)
    {
        HasServer = false;
        object? answer;

        using (var gateway = new GatewaySocket(hostname, port, options))
        {
            await gateway.Connect(cancel);
            Error = new(new LocalizedString("login.connectionError.gatewayException"));
            answer = await gateway.RequestConnectionService(request, cancel);
        }

        if (answer is not ConnectionService service)
        {
            return answer;
        }

        HasServer = true;
        return await new SessionRequest(clientVersion, parameters, options, logConfiguration).Begin(service, cancel);
    }
}
