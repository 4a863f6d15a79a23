/*
 * Turns a host name and port into an open ServerLine: checks both, looks up the addresses,
 * connects by TCP and, if UseSSL is set, encrypts the stream. Calls share the validator and the
 * addresses found, but each makes its own socket. A call that fails closes what it opened and
 * throws the failure on.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using vrk.core.networking;
using vrk.core.zarnServer.gateway;

namespace vrk.core.zarnServer.socket;

/// <summary>Opens connections to one host, any number of them at once.</summary>
internal sealed class Dialer(string hostname, int port, SocketOptions options)
{
    private readonly CertificateValidator validator = new(options.ServerCertificates);
    /// <summary>
    /// Set only by a lookup that succeeded, so after a failed one the next Open tries again. Calls
    /// that overlap before then each do their own lookup.
    /// </summary>
    private IPAddress[]? addresses;

    public async Task<ServerLine> Open(CancellationToken cancel)
    {
        // Kept for the next time: names cannot be looked up while the network is away, and a session lives on one machine.
        addresses ??= await findAddresses(cancel);

        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = options.NoDelay };
        Stream? stream = null;

        try
        {
            await socket.ConnectAsync(addresses, port, cancel);
            // From here the stream owns the socket, which is why ServerLine needs to dispose only
            // of the stream.
            stream = new NetworkStream(socket, ownsSocket: true);

            if (options.UseSSL)
            {
                var encrypted = new SslStream(stream);
                // Assigned before the handshake, so that the catch block disposes of the encrypted
                // stream if the handshake fails.
                stream = encrypted;
                await encrypted.AuthenticateAsClientAsync(validator.Tls(hostname, options.ClientCertificates), cancel);
            }

            return new ServerLine(socket, stream);
        }
        catch (Exception failure)
        {
            socket.Dispose();
            stream?.Dispose();

            if (failure is SocketException { SocketErrorCode: SocketError.AddressNotAvailable })
            {
                Log.Error($"Unable to connect to {hostname}:{port}, resolved to: {string.Join<IPAddress>("\n\n", addresses)}");
            }

            throw;
        }
    }

    private async Task<IPAddress[]> findAddresses(CancellationToken cancel)
    {
        if (string.IsNullOrEmpty(hostname))
        {
            throw new InvalidHostname(new ArgumentNullException(nameof(hostname)));
        }

        if (port is < IPEndPoint.MinPort or > IPEndPoint.MaxPort)
        {
            throw new InvalidPort(new ArgumentOutOfRangeException(nameof(port), port, null));
        }

        return await Dns.GetHostAddressesAsync(hostname, cancel);
    }
}
