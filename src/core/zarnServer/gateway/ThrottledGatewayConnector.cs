/*
 * Makes an attempt to get a session through the gateway and turns the answer or failure into a
 * ConnectionResponse. Connect picks the request, has the plain connector send it, and lets
 * HasServer decide whether the outcome is read as the gateway's or the game server's. A throttled
 * client calls again with the SessionID from GatewayThrottled. The IZarnConnector form asks
 * without one and hands on only the session, so error codes and the place in the queue are lost
 * there.
 */
using vrk.core.zarnServer.messages;
using vrk.core.zarnServer.socket;

namespace vrk.core.zarnServer.gateway;

/// <summary>A <see cref="GatewayConnector"/> that gives error codes and can wait in the gateway's queue.</summary>
public sealed class ThrottledGatewayConnector(
    string hostname,
    int port,
    string clientVersion,
    SocketOptions? socketOptions = null,
    IReadOnlyDictionary<string, string>? clientParameters = null,
    ZarnSocketLogConfiguration? logConfiguration = null) : IZarnConnector
{
    private readonly GatewayConnector plain = new(hostname, port, clientVersion, socketOptions, clientParameters, logConfiguration);

    /// <param name="token">The place in the queue, from the answer to an earlier attempt.</param>
    /// <param name="cancel">Ends the attempt with an <see cref="OperationCanceledException"/>.</param>
    public async Task<ConnectionResponse> Connect(SessionID? token, CancellationToken cancel)
    {
        object request = token is null ? new RequestConnectionServiceWithVersion(clientVersion) : new RequestConnectionServiceWithLQToken(clientVersion, token);

        try
        {
            var answer = await plain.Ask(request, cancel);
            // Read only after Ask has ended, because it selects the set of codes: a null answer
            // becomes SOCKET_CLOSED without a server, but UNEXPECTED_RESPONSE with one.
            return plain.HasServer ? ofServer(answer) : ofGateway(answer);
        }
        catch (Exception failure) when (!cancel.IsCancellationRequested)
        {
            // Failures become codes only while cancel is unset; after that the filter lets them
            // through to the caller.
            return new() { Error = plain.HasServer ? ConnectionErrorCodes.GetError(failure) : GatewayErrorCodes.GetError(failure) };
        }
    }

    async Task<ZarnSession?> IZarnConnector.Connect(CancellationToken cancel) => (await Connect(null, cancel)).Session;

    private static ConnectionResponse ofGateway(object? answer) => answer switch
    {
        GatewayThrottled throttled => new() { GatewayThrottled = throttled },
        GatewayError error => new() { Error = GatewayErrorCodes.GetServerError(error) },
        null => new() { Error = GatewayErrorCodes.SOCKET_CLOSED },
        _ => new() { Error = GatewayErrorCodes.UNEXPECTED_RESPONSE },
    };

    private static ConnectionResponse ofServer(object? answer) => answer switch
    {
        ZarnSession session => new() { Session = session },
        UpgradeClient => new() { Error = ConnectionErrorCodes.UPGRADE_CLIENT },
        _ => new() { Error = ConnectionErrorCodes.UNEXPECTED_RESPONSE },
    };
}
