using System.Buffers.Binary;
using System.IO.Compression;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Text.Json.Nodes;

namespace vantrel.server.testing;

/// <summary>
/// Talks to the server byte by byte, so that the form of the traffic is checked without the game's client. Everything that
/// waits fails after a while.
/// </summary>
public sealed class RawClient : IDisposable
{
    public const uint Compressed = 1;
    public const uint Protobuf = 2;
    public const uint PingPong = 4;
    public const uint ConnectionError = 16;
    public const uint Acknowledgement = 32;
    public const uint ReconnectSession = 64;
    public const uint GrantedSession = 128;

    private const string clock = "InvalidateTournamentV2Status";
    private const string progress = "AchievementProgress";

    /// <summary>Who waits for an opponent hears nothing until they have played, and a machine that runs many tests at once takes its time.</summary>
    private static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(150);

    private readonly CancellationTokenSource patience = new(longestSilence);

    /// <summary>A test may speak while what it hears is being acknowledged. The stream takes one frame at a time.</summary>
    private readonly SemaphoreSlim writing = new(1);

    private readonly TcpClient socket = new() { NoDelay = true };
    private readonly ServerAddress server;
    private readonly SslStream stream;
    private uint lastNumber;
    private uint highestHeard;

    private RawClient(ServerAddress server, int port)
    {
        this.server = server;
        socket.Connect("127.0.0.1", port);
        stream = new SslStream(socket.GetStream());
    }

    /// <summary>What the server granted.</summary>
    public string Token { get; private set; } = "";

    /// <summary>Who plays, as the server sees it.</summary>
    public JsonNode Account { get; private set; } = new JsonObject();

    /// <summary>What the server said after the sign-in, by name.</summary>
    public IReadOnlyDictionary<string, JsonNode> Greetings { get; private set; } = new Dictionary<string, JsonNode>();

    /// <summary>Connects like the game does: with the TLS that it speaks, trusting nothing but the server's authority.</summary>
    public static async Task<RawClient> Connect(ServerAddress server, int port)
    {
        var client = new RawClient(server, port);
        await client.stream.AuthenticateAsClientAsync(new SslClientAuthenticationOptions
        {
            TargetHost = "127.0.0.1",
            EnabledSslProtocols = SslProtocols.Tls12,
            CertificateChainPolicy = Trust(server),
        }, client.patience.Token);
        return client;
    }

    public static X509ChainPolicy Trust(ServerAddress server) => new()
    {
        TrustMode = X509ChainTrustMode.CustomRootTrust,
        CustomTrustStore = { server.Authority },
        RevocationMode = X509RevocationMode.NoCheck,
    };

    /// <summary>Connects to the game server that the gateway names.</summary>
    public static async Task<RawClient> ConnectToGame(ServerAddress server)
    {
        using var gateway = await Connect(server, server.GatewayPort);
        await gateway.Send("RequestConnectionServiceWithVersion", new JsonObject { ["clientVersion"] = "1.59.1.9674" });
        var (name, value) = await gateway.Hear();
        Assert.Equal("ConnectionService", name);
        var endPoint = (string)value["connectionEndPoint"]!;
        Assert.StartsWith("127.0.0.1:", endPoint);
        return await Connect(server, int.Parse(endPoint.Split(':')[1]));
    }

    /// <summary>Has a session and may sign in.</summary>
    public static async Task<RawClient> Begin(ServerAddress server)
    {
        var client = await ConnectToGame(server);
        await client.Send("RequestSession", JsonNode.Parse("""
            {"connectionInfo":{"hostName":"foo","countryCode":"en_US","clientParameters":{"clientVersion":"1.59.1.9674","clientPlatform":"Android"}}}
            """));
        client.Token = (string)(await client.Expect("GrantedSession"))["session"]!;
        await client.Acknowledge(0);
        await client.Send("RequestLogin");
        await client.Expect("RequestedAuthType");
        return client;
    }

    /// <summary>Plays as the account that has this name and the password "secret", and has heard all that is said at first.</summary>
    public static async Task<RawClient> SignIn(ServerAddress server, string username)
    {
        var client = await Begin(server);
        await client.Send("StartAuthentication", new JsonObject { ["authType"] = "platform" });
        await client.Expect("RequestAuthToken");
        await client.Send("AuthenticateWithPlatformToken", new JsonObject { ["accountData"] = await Web.Token(server, username, "secret") });
        client.Account = (await client.Expect("AuthenticationSuccessful"))["account"]!["value"]!;

        // What others bring about in this very moment can come before it.
        client.Greetings = (await client.HearOf("MessageBundleMessage"))["messages"]!.AsArray()
            .ToDictionary(message => (string)message!["name"]!, message => message!["value"]!);
        return client;
    }

    /// <summary>The same session on a new line, or one with another token.</summary>
    public async Task<RawClient> Reconnect(string? token = null)
    {
        var client = await ConnectToGame(server);
        (client.Token, client.lastNumber, client.highestHeard) = (Token, lastNumber + 1, highestHeard);
        await client.Send(client.lastNumber, ReconnectSession, $$$"""{"name":"ReconnectSession","value":{"session":"{{{token ?? Token}}}"}}""");
        return client;
    }

    /// <summary>A request with the next number. Returns the number.</summary>
    public async Task<uint> Send(string name, JsonNode? value = null)
    {
        await Send(++lastNumber, 0, new JsonObject { ["name"] = name, ["value"] = value }.ToJsonString());
        return lastNumber;
    }

    public async Task Acknowledge(uint number) => await Send(number, Acknowledgement, "");

    public async Task Send(uint number, uint flags, string body)
    {
        var bytes = new byte[12 + Encoding.UTF8.GetByteCount(body)];
        BinaryPrimitives.WriteInt32BigEndian(bytes, bytes.Length - 4);
        BinaryPrimitives.WriteUInt32BigEndian(bytes.AsSpan(4), number);
        BinaryPrimitives.WriteUInt32BigEndian(bytes.AsSpan(8), flags);
        Encoding.UTF8.GetBytes(body, bytes.AsSpan(12));
        await SendBytes(bytes);
    }

    public async Task SendBytes(byte[] bytes)
    {
        await writing.WaitAsync(patience.Token);

        try
        {
            await stream.WriteAsync(bytes, patience.Token);
        }
        finally
        {
            writing.Release();
        }
    }

    public async Task<byte[]> ReadBytes(int count)
    {
        var bytes = new byte[count];
        await stream.ReadExactlyAsync(bytes, patience.Token);
        return bytes;
    }

    /// <summary>The next frame, its body unpacked.</summary>
    public async Task<(uint Number, uint Flags, string Body)> Read()
    {
        var (number, flags, body) = await readFrame();
        return (number, flags, Encoding.UTF8.GetString(body));
    }

    /// <summary>The next message, which is acknowledged. The server's acknowledgements and repetitions are passed over.</summary>
    public async Task<(string Name, JsonNode Value)> Hear()
    {
        while (true)
        {
            var (number, flags, body) = await Read();

            if (flags != Acknowledgement && (number == 0 || number > highestHeard))
            {
                Assert.Equal(0u, flags & ~(Compressed | GrantedSession));
                var message = JsonNode.Parse(body)!.AsObject();
                Assert.Equal(["name", "value"], message.Select(member => member.Key));

                if (number != 0)
                {
                    highestHeard = number;
                    await Acknowledge(number);
                }

                return ((string)message["name"]!, message["value"]!);
            }
        }
    }

    /// <summary>
    /// The next message of this name, by itself or as something that the player has to see. What else is said before it is for others to
    /// test.
    /// </summary>
    /// <param name="name">The message.</param>
    /// <param name="isRight">Which one, if there may be several.</param>
    public async Task<JsonNode> HearOf(string name, Func<JsonNode, bool>? isRight = null)
    {
        while (true)
        {
            var (heard, value) = await Hear();

            if (heard == "Notification" && name != heard)
            {
                var seen = JsonNode.Parse((string)value["payload"]!)!;
                (heard, value) = ((string)seen["name"]!, seen["value"]!);
            }

            if (heard == name && isRight?.Invoke(value) != false)
            {
                return value;
            }
        }
    }

    /// <summary>The next message, which must be one in Protocol Buffers.</summary>
    public async Task<byte[]> HearBinary()
    {
        while (true)
        {
            var (number, flags, body) = await readFrame();

            if (flags != Acknowledgement)
            {
                Assert.Equal(Protobuf, flags & ~Compressed);
                highestHeard = number;
                await Acknowledge(number);
                return body;
            }
        }
    }

    /// <summary>
    /// The next message, which must be this one. Only of tournaments, which begin when it is time, clients can hear at any moment, and of how far
    /// something has brought the player.
    /// </summary>
    public async Task<JsonNode> Expect(string name)
    {
        var (heard, value) = await Hear();

        while (heard is clock or progress && name != heard)
        {
            (heard, value) = await Hear();
        }

        Assert.Equal((name, ""), (heard, heard == name ? "" : value.ToJsonString()));
        return value;
    }

    /// <summary>How the connection ends, once all that is left of it was read: "clean" or "broken".</summary>
    public async Task<string> End()
    {
        try
        {
            while (await stream.ReadAsync(new byte[4096], patience.Token) > 0)
            {
            }

            return "clean";
        }
        catch (IOException)
        {
            return "broken";
        }
    }

    public void Dispose()
    {
        stream.Dispose();
        socket.Dispose();
        patience.Dispose();
        writing.Dispose();
    }

    private async Task<(uint Number, uint Flags, byte[] Body)> readFrame()
    {
        patience.CancelAfter(longestSilence);
        var header = await ReadBytes(12);
        var body = await ReadBytes(BinaryPrimitives.ReadInt32BigEndian(header) - 8);
        var flags = BinaryPrimitives.ReadUInt32BigEndian(header.AsSpan(8));

        if ((flags & Compressed) != 0)
        {
            using var packed = new ZLibStream(new MemoryStream(body), CompressionMode.Decompress);
            using var unpacked = new MemoryStream();
            await packed.CopyToAsync(unpacked, patience.Token);
            body = unpacked.ToArray();
        }

        return (BinaryPrimitives.ReadUInt32BigEndian(header.AsSpan(4)), flags, body);
    }
}
