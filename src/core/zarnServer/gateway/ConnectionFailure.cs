/*
 * Turns an exception from a connection attempt into an ErrorInfo for both GatewayErrorCodes and
 * ConnectionErrorCodes, which pass in their own codes and their own way to code a socket error.
 */
using System.Net.Sockets;
using vrk.core.errors;

namespace vrk.core.zarnServer.gateway;

/// <summary>What keeps the client from a server of whichever kind.</summary>
internal static class ConnectionFailure
{
    /// <summary>
    /// The arms are tried in order, so a SocketException wrapped in InvalidPort still gives the
    /// port's code.
    /// </summary>
    public static ErrorInfo Describe(Exception failure, int invalidHostname, int invalidPort, Func<SocketException, ErrorInfo> ofSocket) => failure switch
    {
        InvalidHostname => new() { Code = invalidHostname, Exception = failure.InnerException },
        InvalidPort => new() { Code = invalidPort, Exception = failure.InnerException },
        _ when ExceptionUtil.GetInnerExceptionOfType<SocketException>(failure) is { } cause => ofSocket(cause),
        _ => new() { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = failure },
    };
}
