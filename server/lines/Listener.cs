using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace vantrel.server.lines;

/// <summary>Accepts connections from this machine, each of which is then served on its own.</summary>
internal sealed class Listener(int port, Func<Socket, Task> serve) : IDisposable
{
    private readonly ConcurrentDictionary<Socket, Task> served = new();

    /// <summary>Keeps the port while nobody listens, or another program might get it. Windows would then refuse it to this one, too.</summary>
    private Socket? reserved;

    private Socket? socket;

    /// <summary>Any free one if it was given as 0, and the same from then on.</summary>
    public int Port { get; private set; } = port;

    /// <summary>All connections that are being served. They end by themselves.</summary>
    public Task Served => Task.WhenAll(served.Values);

    public void Open()
    {
        reserved ??= OperatingSystem.IsWindows() ? null : bind();
        socket = bind();
        socket.Listen();

        // On other threads: the caller's may be that of a game, which goes on with things only once per frame.
        var listening = socket;
        _ = Task.Run(() => accept(listening));
    }

    /// <summary>Refuses new connections until it is opened again. The present ones go on.</summary>
    public void Close() => socket?.Dispose();

    public void Dispose()
    {
        Close();
        reserved?.Dispose();
    }

    private Socket bind()
    {
        var bound = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        bound.Bind(new IPEndPoint(IPAddress.Loopback, Port));
        Port = ((IPEndPoint)bound.LocalEndPoint!).Port;
        return bound;
    }

    private async Task accept(Socket listening)
    {
        while (true)
        {
            try
            {
                var client = await listening.AcceptAsync();
                var serving = Task.Run(() => serveOne(client));
                served[client] = serving;

                if (serving.IsCompleted)
                {
                    served.TryRemove(client, out _);
                }
            }
            catch (SocketException) when (!listening.SafeHandle.IsClosed)
            {
                // This client is gone already, or the process has no room for it. There will be others.
                await Task.Delay(10);
            }
            catch (Exception closed) when (closed is SocketException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    private async Task serveOne(Socket client)
    {
        try
        {
            await serve(client);
        }
        finally
        {
            client.Dispose();
            served.TryRemove(client, out _);
        }
    }
}
