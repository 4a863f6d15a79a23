using vrk.core.device;
using vrk.core.zarnServer.messages;
using vrk.core.zarnServer.socket;

namespace vrk.core.zarnServer.gateway;

/// <summary>Connects like <see cref="GatewayConnector"/>, but gives error codes and can wait in the gateway's queue.</summary>
public sealed class ThrottledGatewayConnector(
    string hostname,
    int port,
    string clientVersion,
    SocketOptions? socketOptions = null,
    IReadOnlyDictionary<string, string>? clientParameters = null,
    ZarnSocketLogConfiguration? logConfiguration = null) : IZarnConnector
{
    private readonly SocketOptions options = socketOptions ?? new SocketOptions();
    private readonly IReadOnlyDictionary<string, string> parameters = clientParameters ?? new VRKSystemInfo();

    /// <param name="token">The place in the queue, from the answer to an earlier attempt.</param>
    /// <param name="cancel">Ends the attempt with an <see cref="OperationCanceledException"/>.</param>
    public async Task<ConnectionResponse> Connect(SessionID? token, CancellationToken cancel)
    {
        var service = null as ConnectionService;

        try
        {
            return await SessionRequest.InTime(
                async limited =>
                {
                    var answer = await ask(token, limited);
                    service = answer as ConnectionService;
                    return service is null ? evaluate(answer) : await begin(service, limited);
                },
                options.Time,
                cancel);
        }
        catch (Exception failure) when (!cancel.IsCancellationRequested)
        {
            return new() { Error = service is null ? GatewayErrorCodes.GetError(failure) : ConnectionErrorCodes.GetError(failure) };
        }
    }

    async Task<ZarnSession?> IZarnConnector.Connect(CancellationToken cancel) => (await Connect(null, cancel)).Session;

    private static ConnectionResponse evaluate(object? answer) => answer switch
    {
        GatewayThrottled throttled => new() { GatewayThrottled = throttled },
        GatewayError error => new() { Error = GatewayErrorCodes.GetServerError(error) },
        null => new() { Error = GatewayErrorCodes.SOCKET_CLOSED },
        _ => new() { Error = GatewayErrorCodes.UNEXPECTED_RESPONSE },
    };

    private async Task<object?> ask(SessionID? token, CancellationToken cancel)
    {
        using var gateway = new GatewaySocket(hostname, port, options);
        await gateway.Connect(cancel);
        return await gateway.RequestConnectionService(
            token is null
                ? new RequestConnectionServiceWithVersion(clientVersion)
                : new RequestConnectionServiceWithLQToken(clientVersion, token),
            cancel);
    }

    private async Task<ConnectionResponse> begin(ConnectionService service, CancellationToken cancel) =>
        await new SessionRequest(clientVersion, parameters, options, logConfiguration).Begin(service, cancel) switch
        {
            ZarnSession session => new() { Session = session },
            UpgradeClient => new() { Error = ConnectionErrorCodes.UPGRADE_CLIENT },
            _ => new() { Error = ConnectionErrorCodes.UNEXPECTED_RESPONSE },
        };
}
