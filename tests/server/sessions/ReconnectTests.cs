/*
 * Tests what happens to a session when its connection breaks. `Cut` breaks the line on the
 * server's side, the client waits until it has noticed, and `Reconnect` then tries to take up the
 * same session on a new line. A session that is still alive must deliver what the client has
 * missed without repeating its requests, and one that is over must be refused in an orderly way.
 */
using System.Text.Json.Nodes;
using vrk.testing;

namespace vantrel.server.tests.sessions;

public sealed class ReconnectTests
{
    [Fact]
    public async Task AfterACut_NothingIsMissingAndNothingIsDoneTwice()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");

        // The client has seen that the first upload arrived, but neither answer.
        var first = await client.Send("SetClientStorage", new JsonObject { ["data"] = "one" });
        // Waits only for the receipt. Answers that come before it are read and dropped without
        // being acknowledged, so the server must regard them as not delivered.
        await acknowledged(client, first);
        var second = await client.Send("SetClientStorage", new JsonObject { ["data"] = "two" });
        await acknowledged(client, second);
        // `Assert.Single` also returns the session, which stays on the server when its line is
        // cut.
        Assert.Single(server.Sessions).Cut();
        Assert.Equal("broken", await client.End());

        using var back = await client.Reconnect();
        var (_, flags, _) = await back.Read();
        Assert.Equal(RawClient.GrantedSession, flags);

        // It repeats a request that the server has already, and sends another.
        await back.Send(second, 0, """{"name":"SetClientStorage","value":{"data":"two"}}""");
        // The repeated upload above has the number of the second one, by which the server can tell
        // that it has done it already. This request is new and gets a number of its own.
        await back.Send("GetClientStorage");

        // Both missed answers come again, in order, with versions 2 and 3. The upload that was
        // sent twice has raised the version only once.
        Assert.Equal(2, version(await back.Expect("AccountPropertiesUpdated")));
        Assert.Equal(3, version(await back.Expect("AccountPropertiesUpdated")));
        Assert.Equal("two", (string)(await back.Expect("ClientStorageRetrieved"))["data"]!);

        static int version(JsonNode updated) => (int)updated["attributes"]![0]!["value"]!;
    }

    [Fact]
    public async Task MessagesWait_WhileTheClientIsAway()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        Assert.Single(server.Sessions).Cut();

        // There is no line at this moment, so the message has to wait in the session. It must
        // arrive after the session has been granted again.
        server.SwitchFeature("cruciblefeature", open: true);
        using var back = await client.Reconnect();

        await back.Expect("GrantedSession");
        var opened = await back.Expect("FeatureIsOpen");
        Assert.Equal("""{"Feature":{"FeatureName":"cruciblefeature"},"Platform":"Android"}""", opened.ToJsonString());
    }

    [Theory]
    [InlineData("not allowed")]
    [InlineData("too late")]
    [InlineData("wrong token")]
    public async Task ASessionThatIsOver_IsRefused(string why)
    {
        // Only "too late" shortens the time to a millisecond. With "wrong token" reconnecting is
        // allowed and the time is long enough, so the token alone can be the reason for the
        // refusal.
        using var server = LocalServer.Start(new()
        {
            AllowsReconnecting = why != "not allowed",
            ReconnectDuration = why == "too late" ? TimeSpan.FromMilliseconds(1) : TimeSpan.FromSeconds(30),
        });
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");

        Assert.Single(server.Sessions).Cut();
        Assert.Equal("broken", await client.End());

        // In the first two cases the session has to be gone before the client returns, or it might
        // still be let in. With a wrong token it is meant to live on, so there is nothing to wait
        // for.
        await Patience.Until(() => why == "wrong token" || server.Sessions.Count == 0);

        using var back = await client.Reconnect(why == "wrong token" ? "0123" : null);
        var (_, flags, _) = await back.Read();

        Assert.Equal(RawClient.ConnectionError, flags);
        // A refusal closes the line properly, unlike the cut above, which ends as "broken".
        Assert.Equal("clean", await back.End());
        Assert.Empty(server.Complaints);
    }

    [Fact]
    public async Task AClientThatFallsSilent_LosesItsLine_ButNotItsSession()
    {
        // The sign-in is done step by step here, and after the token the client sends nothing
        // more. A second later the server gives up the line, but the session must remain for a
        // return.
        using var server = LocalServer.Start(new() { LongestSilence = TimeSpan.FromSeconds(1) });
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.Begin(server);
        await client.Send("StartAuthentication", new JsonObject { ["authType"] = "platform" });
        await client.Expect("RequestAuthToken");
        await client.Send("AuthenticateWithPlatformToken", new JsonObject { ["accountData"] = await Web.Token(server, "ann", "secret") });

        Assert.Equal("broken", await client.End());
        Assert.Single(server.Sessions);
    }

    private static async Task acknowledged(RawClient client, uint request)
    {
        // The pattern matches whatever is read, so only the comparison ends the loop: it goes on
        // until the acknowledgement with this request's number comes.
        while (await client.Read() is var (number, flags, _) && (number, flags) != (request, RawClient.Acknowledgement))
        {
        }
    }
}
