using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using vrk.core.zarnServer.socket;

namespace vantrel.benchmarks;

/// <summary>
/// A game server that answers pings, goes on with every session and sends all requests back. While its plug is pulled
/// everything on the way to it is lost, and connections that are tried meanwhile never come about.
/// </summary>
internal sealed class PluggedServer : IDisposable
{
    private readonly X509Certificate2 certificate = makeCertificate();
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private volatile bool isPulled;
    private volatile TaskCompletionSource? pullAfterPong;

    public PluggedServer()
    {
        listener.Start();
        Task.Run(accept);
    }

    public SocketOptions Options => new() { ServerCertificates = [certificate], NoDelay = true };

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>Pulls the plug at the worst moment, when the client has just heard that all is well.</summary>
    public Task Pull()
    {
        pullAfterPong = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        return pullAfterPong.Task;
    }

    public void PlugIn() => isPulled = false;

    public void Dispose()
    {
        listener.Dispose();
        certificate.Dispose();
    }

    private static X509Certificate2 makeCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        return new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1));
    }

    private async Task accept()
    {
        var lost = new List<TcpClient>();

        while (true)
        {
            var client = await listener.AcceptTcpClientAsync();

            if (isPulled)
            {
                lost.Add(client);
            }
            else
            {
                client.NoDelay = true;
                _ = serve(new SslStream(client.GetStream()));
            }
        }
    }

    private async Task serve(SslStream line)
    {
        await line.AuthenticateAsServerAsync(certificate);
        var reader = new RawReader(line);

        while (await reader.Read(default) is { } frame && !isPulled)
        {
            var flags = frame.Flags == RawFlags.ReconnectSession ? RawFlags.GrantedSession : frame.Flags;
            var header = new byte[RawReader.HEADER_SIZE];
            RawWriter.PopulateHeader(header, frame.Body.Length, 0, flags);
            await line.WriteAsync((byte[])[.. header, .. frame.Body]);

            if (flags == RawFlags.PingPong && pullAfterPong is { } order)
            {
                (isPulled, pullAfterPong) = (true, null);
                order.SetResult();
            }
        }
    }
}
