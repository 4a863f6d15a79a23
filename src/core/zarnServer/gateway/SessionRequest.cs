/*
 * Opens the conversation with a game server and yields a ZarnSession or the message that came in
 * its place. Begin parses the address, connects a socket and hands it to converse, which requests
 * a session, applies the grant to the socket and then requests the login. On success the socket
 * lives on in the ZarnSession; otherwise Begin closes it. InTime puts a time limit around such
 * work, and GatewayConnector runs its whole attempt inside it.
 */
using System.Globalization;
using System.Net.Sockets;
using vrk.core.zarnServer.messages;
using vrk.core.zarnServer.socket;

namespace vrk.core.zarnServer.gateway;

/// <summary>What connectors have in common: the conversation with a game server up to the sign-in.</summary>
internal sealed class SessionRequest(
    string clientVersion, IReadOnlyDictionary<string, string> clientParameters, SocketOptions options, ZarnSocketLogConfiguration? logConfiguration)
{
    /// <summary>For all of it together, the gateway included.</summary>
    private static readonly TimeSpan longest = TimeSpan.FromSeconds(30);

    /// <summary>Does work that must not take longer than a player waits.</summary>
    public static async Task<T> InTime<T>(Func<CancellationToken, Task<T>> work, CancellationToken cancel)
    {
        // The limit keeps a source of its own beside the linked one, so the catch can tell whether
        // time ran out or the caller cancelled.
        using var limit = new CancellationTokenSource(longest, Engine.Current.Host.Patience);
        using var either = CancellationTokenSource.CreateLinkedTokenSource(limit.Token, cancel);

        try
        {
            return await work(either.Token);
        }
        catch (OperationCanceledException) when (limit.IsCancellationRequested && !cancel.IsCancellationRequested)
        {
            // As a SocketException, a timeout gets a socket error code from ConnectionFailure; a
            // cancel by the caller stays an OperationCanceledException.
            throw new SocketException((int)SocketError.TimedOut);
        }
    }

    /// <returns>A <see cref="ZarnSession"/>, or the message with which the server refused one.</returns>
    public async Task<object?> Begin(ConnectionService service, CancellationToken cancel)
    {
        var (host, port) = parse(service.ConnectionEndPoint);
        var socket = new ZarnSocket(host, port, options, logConfiguration);
        object? result = null;

        try
        {
            await socket.Connect(cancel);
            return result = await converse(socket, cancel);
        }
        finally
        {
            // The result is still null if connecting or conversing threw, so the socket is closed
            // then as well as after a refusal.
            if (result is not ZarnSession)
            {
                socket.Close();
            }
        }
    }

    /// <summary>
    /// Splits at the first colon, so "host:80" gives "host" and 80. A missing colon throws, and so
    /// does a port with a sign, a space or no digits.
    /// </summary>
    private static (string Host, int Port) parse(string endPoint) =>
        endPoint.IndexOf(':', StringComparison.Ordinal) is >= 0 and var colon
        && int.TryParse(endPoint.AsSpan(colon + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var port)
            ? (endPoint[..colon], port)
            : throw new InvalidDataException($"{endPoint} is no address of a game server.");

    private async Task<object> converse(ZarnSocket socket, CancellationToken cancel)
    {
        socket.Write(Outgoing.RequestSession(TextLocalization.CurrentLocale, clientVersion, clientParameters));
        var answer = await read(socket, cancel);

        if (answer is not GrantedSession grant)
        {
            // A refusal goes back unchanged; Begin sees that it is no ZarnSession and closes the
            // socket.
            return answer;
        }

        socket.Session = grant.Session;
        socket.SetClientOptions(grant.Options);

        if (socket.RequireRequestAcknowledgement)
        {
            // The grant came before the agreement to acknowledge what comes.
            socket.AcknowledgeServerRequest(0);
        }

        socket.Write(Outgoing.RequestLogin());
        answer = await read(socket, cancel);
        return answer is RequestedAuthType types ? new ZarnSession(socket, grant, types.ValidAuthTypes) : answer;
    }

    /// <summary>
    /// Read gives null at the end of the connection; throwing here means converse always has a
    /// message to test or return.
    /// </summary>
    private static async Task<NetworkMessageEvent> read(ZarnSocket socket, CancellationToken cancel) =>
        await socket.Read(cancel) ?? throw new EndOfStreamException("The game server ended the connection.");
}
