using System.Net.Sockets;
using vrk.core.errors;

namespace vrk.core.zarnServer.gateway;

/// <summary>Why the game server gives no session.</summary>
public static class ConnectionErrorCodes
{
    public const int HOSTNAME_INVALID = 1200000;
    public const int PORT_INVALID = 1200010;
    public const int UNEXPECTED_RESPONSE = 1200040;
    public const int ACCOUNT_INFO_TIMEOUT = 1200110;
    public const int UPGRADE_CLIENT = 1210000;

    /// <summary>The network's error code is added.</summary>
    public const int SOCKET_ERROR_PREFIX = 1300000;

    public static bool IsUpgradeError(ErrorInfo error) => error.Code == UPGRADE_CLIENT;

    /// <summary>What kept the client from talking to the game server.</summary>
    public static ErrorInfo GetError(Exception failure) => ConnectionFailure.Describe(failure, HOSTNAME_INVALID, PORT_INVALID, GetSocketError);

    public static ErrorInfo GetSocketError(SocketException failure) =>
        new() { Code = SOCKET_ERROR_PREFIX + (int)failure.SocketErrorCode, Exception = failure };

    public static bool IsSocketError(ErrorInfo error) => ErrorInfoUtil.HasPrefix(error, SOCKET_ERROR_PREFIX);
}
