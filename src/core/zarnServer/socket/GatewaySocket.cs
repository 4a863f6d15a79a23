namespace vrk.core.zarnServer.socket;

/// <summary>The short connection on which the client learns its game server's address.</summary>
public sealed class GatewaySocket(string hostname, int port, SocketOptions? options = null) : ISocket, IDisposable
{
    private readonly Dialer dialer = new(hostname, port, options ?? new SocketOptions());
    private ServerLine? line;

    public bool IsConnected => line is not null;

    public async Task Connect(CancellationToken cancel) =>
        line = line is null ? await dialer.Open(cancel) : throw new InvalidOperationException("Connect already called on socket.");

    /// <summary>Sends one request.</summary>
    /// <returns>The answer; null if the gateway gives none.</returns>
    public async Task<object?> RequestConnectionService(object request, CancellationToken cancel)
    {
        if (line is null)
        {
            throw new InvalidOperationException("Gateway not yet connected. Request failed");
        }

        await line.Write(RawWriter.GetMessageBytesWithHeader(request), cancel);
        return (await line.Read(cancel))?.Deserialize();
    }

    public void Dispose() => line?.Dispose();
}
