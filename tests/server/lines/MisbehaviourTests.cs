/*
 * Makes the server behave badly on purpose and checks that clients notice just the fault that was
 * ordered. The faults are set at three places: on a session's Misbehaviour for one connection, on
 * the gateway and the server for whoever connects, and on the web services. The last two tests
 * order them by web requests instead, which takes the control key that only a server for
 * developers has. A fault stays until it is stopped or used up, so tests with several of them
 * clear one before the next.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;

namespace vantrel.server.tests.lines;

public sealed class MisbehaviourTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new() { IsForDevelopers = true });

    public MisbehaviourTests() => server.MakeAccount("ann", "secret", "returning-player");

    public void Dispose() => server.Dispose();

    /// <summary>
    /// The Ping frame in the next test has twelve bytes before its text. Measured by that, the line
    /// ends before a frame, within its head, right behind the head and within the text.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(7, false)]
    [InlineData(12, true)]
    [InlineData(30, false)]
    public async Task TheLine_CanEndAtAnyByte(int bytes, bool cleanly)
    {
        using var client = await RawClient.SignIn(server, "ann");
        Assert.Single(server.Sessions).Misbehaviour.EndAfter(bytes, cleanly);

        await client.Send("GetFeatureStatuses_v2");

        await client.ReadBytes(bytes);
        Assert.Equal(cleanly ? "clean" : "broken", await client.End());

        // After a broken line the session can be taken up again, and the answer that was cut off
        // comes without being asked for a second time.
        if (!cleanly)
        {
            using var back = await client.Reconnect();
            await back.Expect("GrantedSession");
            await back.Expect("AllFeatureStatuses_v2");
        }
    }

    [Fact]
    public async Task Frames_CanComeLateTwiceOrAfterASilence()
    {
        using var client = await RawClient.SignIn(server, "ann");
        var misbehaviour = Assert.Single(server.Sessions).Misbehaviour;

        misbehaviour.Delay = TimeSpan.FromMilliseconds(80);
        var asked = Stopwatch.GetTimestamp();
        await client.Send("GetFeatureStatuses_v2");
        await client.Expect("AllFeatureStatuses_v2");
        // Only the lower bound is checked, so a slow machine can't make this fail.
        Assert.True(Stopwatch.GetElapsedTime(asked) >= misbehaviour.Delay);

        misbehaviour.Stop();
        misbehaviour.Repeats = true;
        misbehaviour.SendRubbish(1, 2, 3);
        // A frame made by hand. The first four bytes give the length of what follows them: 8 more
        // bytes of head and 28 of text make 36.
        await client.SendBytes([0, 0, 0, 36, 0, 0, 0, 0, 0, 0, 0, 4, .. """{"name":"Ping","value":null}"""u8]);
        Assert.Equal([1, 2, 3], await client.ReadBytes(3));
        // The rubbish was put on the line first, so it has to be read before the frames. The
        // answer then comes twice, and both copies have to be equal.
        Assert.Equal(await client.Read(), await client.Read());

        misbehaviour.Stop();
        misbehaviour.Silent = true;
        // Requests that arrive during the silence are still taken. Their answers are held back and
        // come afterwards in the order of the requests.
        await client.Send("SetAccountSettings", JsonNode.Parse("""{"settings":{"1":2}}"""));
        await client.Send("GetClientStorage");
        var answer = client.Expect("AccountPropertiesUpdated");
        Assert.False(answer.IsCompleted);
        misbehaviour.Silent = false;
        await answer;
        await client.Expect("ClientStorageRetrieved");
    }

    [Fact]
    public async Task WebServices_AnswerOnceTheSilenceIsOver()
    {
        server.Web.Silent = true;
        // The request is left waiting while a second one ends the silence. Awaiting it at once
        // would block the test for good, and the control request has to get through although the
        // web services are silent.
        var answer = Web.Post(server, "/account/v1/vantrel/guest", ("uniqueID", "a"));
        await Web.Control(server, "web/behave");

        Assert.Equal(HttpStatusCode.OK, (await answer).Status);
    }

    /// <summary>
    /// The reason decides which message refuses the client: a wrong version asks for an upgrade,
    /// the other reason is a plain error. Either way the reason's id is passed on unchanged.
    /// </summary>
    [Theory]
    [InlineData("login.serversFull", "GatewayError")]
    [InlineData("com.brenholtcraft.connection.service.ClientVersionNoMatch", "UpgradeClient")]
    public async Task TheGateway_CanRefuse(string reason, string answer)
    {
        server.Gateway.Refusal = reason;
        using var client = await RawClient.Connect(server, server.GatewayPort);

        await client.Send("RequestConnectionServiceWithVersion", new JsonObject { ["clientVersion"] = "1" });

        Assert.Equal(reason, (string)(await client.Expect(answer))["reason"]!["id"]!);
    }

    [Fact]
    public async Task TheGateway_CanLetClientsWait()
    {
        server.QueueTime = TimeSpan.FromSeconds(3);
        using var first = await RawClient.Connect(server, server.GatewayPort);
        await first.Send("RequestConnectionServiceWithVersion", new JsonObject { ["clientVersion"] = "1" });
        var place = await first.Expect("GatewayThrottled");
        Assert.Equal(3, (int)place["waitTime"]!);

        using var second = await RawClient.Connect(server, server.GatewayPort);
        // The waiting client comes back on a new connection and is known by the session ID it was
        // given. The ID is cloned because a JSON node can have only one parent and still belongs
        // to the first answer.
        await second.Send("RequestConnectionServiceWithLQToken", new JsonObject { ["clientVersion"] = "1", ["sessionID"] = place["sessionID"]!.DeepClone() });
        await second.Expect("ConnectionService");
    }

    [Fact]
    public async Task TheServer_CanBeDownForAWhile()
    {
        using var client = await RawClient.SignIn(server, "ann");

        // Only new connections are refused. Whoever is already connected goes on getting answers.
        server.SetReachable(false);
        Assert.Throws<SocketException>(() => new TcpClient("127.0.0.1", server.GatewayPort));
        await client.Send("GetFeatureStatuses_v2");
        await client.Expect("AllFeatureStatuses_v2");

        server.SetReachable(true);
        using var other = await RawClient.Begin(server);
    }

    /// <summary>Any program of the machine reaches it, and any page in a browser.</summary>
    [Fact]
    public async Task OnlyDevelopersWithTheKey_ControlTheServer()
    {
        using var ofPlayers = LocalServer.Start();
        ofPlayers.MakeAccount("ann", "secret", "returning-player");
        Assert.Null(ofPlayers.ControlKey);

        // A server for players answers as if these paths didn't exist, whereas one for developers
        // asks for the key. The second path shows that capital letters don't lead around this.
        foreach (var path in (string[])["/control/ann/partner", "/Control/ann/give/gold/500", "/control/content"])
        {
            Assert.Equal(HttpStatusCode.NotFound, (await Web.Post(ofPlayers, path)).Status);
            Assert.Equal(HttpStatusCode.Unauthorized, (await Web.Post(server, path)).Status);
        }

        Assert.Equal(HttpStatusCode.Unauthorized, (await Web.Get(server, "/control", "Authorization", "Bearer ")).Status);
        Assert.Equal(HttpStatusCode.OK, (await Web.Get(server, "/control", "Authorization", $"Bearer {server.ControlKey}")).Status);
    }

    [Fact]
    public async Task AllThis_CanBeOrderedFromOutside()
    {
        using var client = await RawClient.SignIn(server, "ann");

        // The name is written unlike the account's on purpose, as case must not matter here. The
        // order makes the next request fail with the given word as its error.
        Assert.Equal(HttpStatusCode.OK, (await Web.Control(server, "Ann/refuse/nonsense")).Status);
        await client.Send("GetClientStorage");
        Assert.Equal("nonsense", (string)(await client.Expect("ClientStorageError"))["error"]!);

        Assert.Equal(HttpStatusCode.OK, (await Web.Control(server, "features/cruciblefeature/closed")).Status);
        await client.Expect("FeatureIsClosed");

        Assert.Equal((HttpStatusCode.BadRequest, "bob does not play.\n"), await Web.Control(server, "bob/cut"));
        // This comes last of what concerns the client, since its connection is gone afterwards.
        Assert.Equal(HttpStatusCode.OK, (await Web.Control(server, "ann/cut")).Status);
        Assert.Equal("broken", await client.End());

        await Web.Control(server, "web/refuse/busy");
        Assert.Equal((HttpStatusCode.ServiceUnavailable, "busy"), await Web.Post(server, "/account/v1/vantrel/guest", ("uniqueID", "a")));
    }
}
