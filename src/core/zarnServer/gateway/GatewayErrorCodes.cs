/*
 * Turns what goes wrong at the gateway into an ErrorInfo. A GatewayError message is mapped by the
 * ID of its reason, while an exception goes through ConnectionFailure.Describe with the host, port
 * and socket codes of this class. The constants differ from those in ConnectionErrorCodes, so they
 * tell trouble with the gateway from trouble with the game server.
 */
using System.Net.Sockets;
using vrk.core.errors;
using vrk.core.zarnServer.messages;

namespace vrk.core.zarnServer.gateway;

/// <summary>Why the gateway gives no game server.</summary>
public static class GatewayErrorCodes
{
    public const int HOSTNAME_INVALID = 1000000;
    public const int PORT_INVALID = 1000010;
    public const int UNEXPECTED_RESPONSE = 1000020;
    public const int SERVER_ERROR_UNSPECIFIC = 1010000;
    public const int BLOCKED_IP = 1010010;
    public const int SERVER_MAINTANENCE = 1010020;
    public const int SERVERS_DOWN = 1010030;
    public const int SERVERS_FULL = 1010040;
    public const int SOCKET_CLOSED = 1010050;

    /// <summary>The network's error code is added.</summary>
    public const int SOCKET_ERROR_PREFIX = 1100000;

    /// <summary>
    /// Two IDs lead to each specific code. A missing reason or an unknown ID gives
    /// SERVER_ERROR_UNSPECIFIC, and the reason's text is kept as the exception's message.
    /// </summary>
    public static ErrorInfo GetServerError(GatewayError error) => new()
    {
        Code = error.Reason?.ID switch
        {
            "com.brenholtcraft.gateway.service.blockedIP" or "login.blockedIP" => BLOCKED_IP,
            "com.brenholtcraft.gateway.service.ServerMaintanence" or "login.serverMaintanence" => SERVER_MAINTANENCE,
            "com.brenholtcraft.gateway.service.ServersDown" or "login.serversDown" => SERVERS_DOWN,
            "com.brenholtcraft.gateway.service.ServersFull" or "login.serversFull" => SERVERS_FULL,
            _ => SERVER_ERROR_UNSPECIFIC,
        },
        Exception = new Exception(error.Reason?.DisplayText),
    };

    /// <summary>What kept the client from talking to the gateway.</summary>
    public static ErrorInfo GetError(Exception failure) => ConnectionFailure.Describe(failure, HOSTNAME_INVALID, PORT_INVALID, GetSocketError);

    /// <summary>
    /// SocketError.TimedOut is 10060, for example, so a timeout gives 1100000 + 10060 = 1110060.
    /// </summary>
    public static ErrorInfo GetSocketError(SocketException failure) =>
        new() { Code = SOCKET_ERROR_PREFIX + (int)failure.SocketErrorCode, Exception = failure };

    public static bool IsSocketError(ErrorInfo error) => ErrorInfoUtil.HasPrefix(error, SOCKET_ERROR_PREFIX);
}
