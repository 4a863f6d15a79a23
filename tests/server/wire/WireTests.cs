/*
 * Checks the server's wire protocol against a real local server, started anew in each test. A
 * frame is a header of three big-endian numbers and a text body: the length, which counts the
 * eight header bytes after it as well as the body, then the frame's number, then its flags. The
 * tests write some frames byte by byte and leave others to RawClient, and they read from
 * server.Complaints what the server objected to.
 */
using System.Buffers.Binary;
using System.Text;
using System.Text.Json.Nodes;

namespace vantrel.server.tests.wire;

public sealed class WireTests
{
    [Fact]
    public async Task TheGateway_AnswersInOneFrame()
    {
        using var server = LocalServer.Start();
        using var client = await RawClient.Connect(server, server.GatewayPort);
        var request = """{"name":"RequestConnectionServiceWithVersion","value":{"clientVersion":"1.59.1.9674"}}""";

        // The length has to fit in one byte: 86 ASCII characters are 86 bytes, and 94 with the
        // rest of the header. From 248 characters on, the cast would cut the sum and announce a
        // wrong length.
        await client.SendBytes([0, 0, 0, (byte)(request.Length + 8), 0, 0, 0, 0, 0, 0, 0, 0, .. Encoding.UTF8.GetBytes(request)]);

        var header = await client.ReadBytes(12);
        // header[3] is compared with itself, so any length up to 255 passes, but the number and
        // the flags have to be zero.
        Assert.Equal<byte>([0, 0, 0, header[3], 0, 0, 0, 0, 0, 0, 0, 0], header);
        var body = Encoding.UTF8.GetString(await client.ReadBytes(header[3] - 8));
        Assert.Matches("""^\{"name":"ConnectionService","value":\{"connectionEndPoint":"127\.0\.0\.1:\d+"}}$""", body);
    }

    [Fact]
    public async Task APing_IsAnsweredByAPong()
    {
        using var server = LocalServer.Start();
        using var client = await RawClient.Begin(server);

        await client.SendBytes([0, 0, 0, 36, 0, 0, 0, 0, 0, 0, 0, 4, .. """{"name":"Ping","value":null}"""u8]);

        var (number, flags, pong) = await client.Read();
        // Acknowledgements may arrive before the pong and are passed over.
        while (flags == RawClient.Acknowledgement)
        {
            (number, flags, pong) = await client.Read();
        }

        // Some clients know a pong by its length.
        Assert.Equal((0u, RawClient.PingPong, 51), (number, flags, pong.Length));
        Assert.Contains("Pong", pong);
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public async Task TheGrant_SaysWhatTheSettingsSay(bool acknowledges, bool reconnects)
    {
        // DropDuplicateReads is expected to follow the switch for reconnecting, and the seven
        // seconds to come back as the text "7000", in milliseconds.
        using var server = LocalServer.Start(new()
        {
            Acknowledges = acknowledges,
            AllowsReconnecting = reconnects,
            ReconnectDuration = TimeSpan.FromSeconds(7),
        });
        using var client = await RawClient.ConnectToGame(server);
        await client.Send("RequestSession", JsonNode.Parse("""{"connectionInfo":{"hostName":"foo","countryCode":"de_DE","clientParameters":{}}}"""));

        var (number, flags, body) = await client.Read();

        Assert.Equal((0u, RawClient.GrantedSession), (number, flags));
        Assert.Equal(
            $$"""{"ackAllRequests":"{{(acknowledges ? "true" : "false")}}","ReconnectEnabled":"{{(reconnects ? "true" : "false")}}","DropDuplicateReads":"{{(reconnects ? "true" : "false")}}","ReconnectAttemptDuration":"7000","deckValidationEnabled":"true","daysBetweenThemeDeckGrants":"7","leaderboardBuffer":"0"}""",
            JsonNode.Parse(body)!["value"]!["options"]!.ToJsonString());

        var request = await client.Send("RequestLogin");
        var next = await client.Read();

        if (acknowledges)
        {
            Assert.Equal((request, RawClient.Acknowledgement, ""), next);
            next = await client.Read();
        }

        // The server's own numbering starts here with 1: the grant went out as 0, and an
        // acknowledgement repeats the request's number.
        Assert.Equal((1u, 0u, """{"name":"RequestedAuthType","value":{"validAuthTypes":["platform","GAS"]}}"""), next);
    }

    /// <summary>The server says why it ends a session that makes no sense, and goes on with all others.</summary>
    [Theory]
    [InlineData("negative length")]
    [InlineData("length below the header's")]
    [InlineData("huge length")]
    [InlineData("compressed")]
    [InlineData("no JSON")]
    [InlineData("deep JSON")]
    [InlineData("value before name")]
    [InlineData("wrong member")]
    [InlineData("missing member")]
    [InlineData("wrong type")]
    [InlineData("second sign-in")]
    [InlineData("random")]
    public async Task Rubbish_EndsItsOwnSessionOnly(string what)
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        server.MakeAccount("bob", "secret", "returning-player");
        using var ann = await RawClient.SignIn(server, "ann");
        using var bob = await RawClient.SignIn(server, "bob");

        // The bad lengths are -1, 7, which is one too few for the rest of the header, and
        // int.MaxValue. The 100,000 brackets would overflow the stack of a reader that recurses
        // without limit, and that ends a whole .NET process, bob's session included. The random
        // bytes come from a formula, so every run sends the same: 0, 221, 187, 153 and so on, a
        // length of 14,531,481.
        await (what switch
        {
            "negative length" => ann.SendBytes([255, 255, 255, 255, 0, 0, 0, 9, 0, 0, 0, 0]),
            "length below the header's" => ann.SendBytes([0, 0, 0, 7, 0, 0, 0, 9, 0, 0, 0, 0]),
            "huge length" => ann.SendBytes([127, 255, 255, 255, 0, 0, 0, 9, 0, 0, 0, 0]),
            "compressed" => ann.Send(9, RawClient.Compressed, """{"name":"GetClientStorage","value":null}"""),
            "no JSON" => ann.Send(9, 0, """{"name":"GetClientStorage","value":nil}"""),
            "deep JSON" => ann.Send(9, 0, $$"""{"name":"GetClientStorage","value":{{new string('[', 100_000)}}"""),
            "value before name" => ann.Send(9, 0, """{"value":null,"name":"GetClientStorage"}"""),
            "wrong member" => ann.Send("SetClientStorage", JsonNode.Parse("""{"data":"","more":1}""")),
            "missing member" => ann.Send("SetClientStorage"),
            "wrong type" => ann.Send("SetClientStorage", JsonNode.Parse("""{"data":1}""")),
            "second sign-in" => ann.Send("RequestLogin"),
            _ => ann.SendBytes([.. Enumerable.Range(0, 1000).Select(i => (byte)(i * 7919 >> 3))]),
        });

        var flags = 0u;

        // Frames sent before the error may still be waiting, so they are read and dropped.
        while (flags != RawClient.ConnectionError)
        {
            (_, flags, _) = await ann.Read();
        }

        Assert.Equal("clean", await ann.End());
        // The failure has to be reported exactly once. Bob asks only after ann's session has
        // ended, which shows that his outlived it.
        Assert.Single(server.Complaints);
        await bob.Send("GetFeatureStatuses_v2");
        await bob.Expect("AllFeatureStatuses_v2");
    }

    /// <summary>Otherwise anybody could fill the memory with frames that they never finish.</summary>
    [Fact]
    public async Task AStranger_HasLittleToSay()
    {
        using var server = LocalServer.Start();
        using var client = await RawClient.ConnectToGame(server);
        var header = new byte[12];
        // The length includes eight header bytes, so 65536 + 9 announces a body of 65537, one byte
        // over 64 KiB. No body follows: the server has to refuse on the header alone.
        BinaryPrimitives.WriteInt32BigEndian(header, (64 << 10) + 9);
        await client.SendBytes(header);

        Assert.Equal("clean", await client.End());
        Assert.EndsWith("A frame cannot have a body of 65537 bytes.", Assert.Single(server.Complaints));
    }

    [Fact]
    public async Task ManyClients_PlayAtOnce()
    {
        using var server = LocalServer.Start();

        // Each player has its own range of values, such as 300 to 319 for player3, so an update
        // that reaches the wrong session fails the comparison.
        await Task.WhenAll(Enumerable.Range(0, 50).Select(async i =>
        {
            server.MakeAccount($"player{i}", "secret", "returning-player");
            using var client = await RawClient.SignIn(server, $"player{i}");

            for (var value = 0; value < 20; value++)
            {
                await client.Send("SetAccountSettings", JsonNode.Parse($$$"""{"settings":{"4":{{{(i * 100) + value}}}}}"""));
                var changed = await client.Expect("AccountPropertiesUpdated");
                Assert.Equal((i * 100) + value, (int)changed["attributes"]![0]!["value"]!["4"]!);
            }
        }));

        Assert.Empty(server.Complaints);
    }
}
