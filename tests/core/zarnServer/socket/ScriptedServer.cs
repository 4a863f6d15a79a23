using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using vrk.core.zarnServer.socket;
using vrk.testing;

namespace vrk.core.tests.zarnServer.socket;

/// <summary>The other end of a socket, byte by byte and without encryption. Everything that waits fails after a while.</summary>
internal sealed class ScriptedServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    /// <summary>The collector would end those that a test has no more use for.</summary>
    private readonly ConcurrentBag<Connection> accepted = [];

    public ScriptedServer() => listener.Start();

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public async Task<Connection> Accept()
    {
        var next = new Connection(await listener.AcceptTcpClientAsync().WaitAsync(Patience.Longest));
        accepted.Add(next);
        return next;
    }

    /// <summary>Refuses connections from now on.</summary>
    public void Dispose() => listener.Dispose();

    /// <summary>
    /// Connects a socket that may reconnect, and both sides acknowledge what arrives. Unless a test lets time pass, there is
    /// none: a busy machine would otherwise look like a dead line.
    /// </summary>
    public async Task<(ZarnSocket Socket, Connection Connection)> Connect(ManualTime? time = null, bool canReconnect = true)
    {
        var socket = new ZarnSocket("127.0.0.1", Port, new SocketOptions { UseSSL = false, Time = time ?? new ManualTime() }) { Session = "abc" };
        await socket.Connect(default);
        socket.SetClientOptions(new Dictionary<string, string>
        {
            ["ackAllRequests"] = "true",
            ["DropDuplicateReads"] = "true",
            ["ReconnectEnabled"] = canReconnect ? "true" : "True",
            ["ReconnectAttemptDuration"] = "20000",
        });
        return (socket, await Accept());
    }

    internal sealed class Connection(TcpClient client) : IDisposable
    {
        private readonly CancellationTokenSource patience = new(Patience.Longest);
        private readonly NetworkStream stream = client.GetStream();

        public static byte[] Frame(uint id, RawFlags flags, byte[] body)
        {
            var frame = new byte[12 + body.Length];
            BinaryPrimitives.WriteInt32BigEndian(frame, body.Length + 8);
            BinaryPrimitives.WriteUInt32BigEndian(frame.AsSpan(4), id);
            BinaryPrimitives.WriteUInt32BigEndian(frame.AsSpan(8), (uint)flags);
            body.CopyTo(frame, 12);
            return frame;
        }

        public Task Send(uint id, string body, RawFlags flags = RawFlags.DEFAULT) => Send(Frame(id, flags, Encoding.UTF8.GetBytes(body)));

        /// <summary>For tests that run a game and must not await.</summary>
        public void Say(uint id, string body, RawFlags flags = RawFlags.DEFAULT) => stream.Write(Frame(id, flags, Encoding.UTF8.GetBytes(body)));

        public async Task Send(byte[] bytes) => await stream.WriteAsync(bytes, patience.Token);

        /// <summary>The next frame, as "number flags body".</summary>
        public async Task<string> Read()
        {
            var header = new byte[12];
            await stream.ReadExactlyAsync(header, patience.Token);
            var body = new byte[BinaryPrimitives.ReadInt32BigEndian(header) - 8];
            await stream.ReadExactlyAsync(body, patience.Token);
            return $"{BinaryPrimitives.ReadUInt32BigEndian(header.AsSpan(4))} {(RawFlags)BinaryPrimitives.ReadUInt32BigEndian(header.AsSpan(8))} {Encoding.UTF8.GetString(body)}";
        }

        /// <summary>Goes on with a session on this line.</summary>
        public async Task Grant()
        {
            Assert.EndsWith(""" ReconnectSession {"name":"ReconnectSession","value":{"session":"abc"}}""", await Read());
            await Send(0, """{"name":"GrantedSession","value":{}}""", RawFlags.GrantedSession);
        }

        /// <summary>Ends the session, as servers do: they listen for a while still.</summary>
        public void Finish() => client.Client.Shutdown(SocketShutdown.Send);

        /// <summary>As when the network fails.</summary>
        public void Break()
        {
            client.Client.Close(0);
            Dispose();
        }

        public void Dispose()
        {
            patience.Dispose();
            stream.Dispose();
            client.Dispose();
        }
    }
}
