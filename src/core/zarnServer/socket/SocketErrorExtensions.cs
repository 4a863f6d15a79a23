using System.Net.Sockets;

namespace vrk.core.zarnServer.socket;

public static class SocketErrorExtensions
{
    /// <summary>The network or the server cannot be reached: nothing that the program did wrong.</summary>
    public static bool IsNetworkConnectionRelated(this SocketError error) =>
        error is SocketError.AddressNotAvailable
            or SocketError.NetworkDown
            or SocketError.NotConnected
            or SocketError.Shutdown
            or SocketError.TimedOut
            or SocketError.ConnectionRefused
            or SocketError.HostDown
            or SocketError.HostUnreachable
            or SocketError.HostNotFound;

    /// <summary>An established connection was cut.</summary>
    public static bool IsInterruptError(this SocketError error) =>
        error is SocketError.Interrupted
            or SocketError.WouldBlock
            or SocketError.NotSocket
            or SocketError.NetworkReset
            or SocketError.ConnectionAborted
            or SocketError.ConnectionReset;
}
