/*
 * Checks the ways to sign in, over the web and over the game's own connection. Web.Token or
 * guestToken gets a token from the account service; a client then sends StartAuthentication, waits
 * for RequestAuthToken and answers with its proof. Other tests follow what ends a token or a
 * session: a new password, time, a changed ID or a second sign-in. Those that depend on time move
 * a StoppedClock by hand.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json.Nodes;
using vrk.testing;

namespace vantrel.server.tests.accounts;

public sealed class SignInTests
{
    [Theory]
    [InlineData("password")]
    [InlineData("guest")]
    [InlineData("partner")]
    [InlineData("partner's mobile")]
    [InlineData("partner's guest")]
    public async Task EveryProof_SignsIn(string way)
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        var (userID, token) = server.PartnerProof("ann");
        using var client = await RawClient.Begin(server);

        // The partner's guest shows nothing but a device ID and sends it at once, without being
        // asked for a token.
        if (way != "partner's guest")
        {
            await client.Send("StartAuthentication", new JsonObject { ["authType"] = way is "password" or "guest" ? "platform" : "GAS" });
            Assert.Equal("{}", (await client.Expect("RequestAuthToken")).ToJsonString());
        }

        // Ann is written with a capital here, though the account is ann. The last case is the
        // partner's guest, the one way that is left.
        await (way switch
        {
            "password" => client.Send("AuthenticateWithPlatformToken", new JsonObject { ["accountData"] = await Web.Token(server, "Ann", "secret") }),
            "guest" => client.Send("AuthenticateWithPlatformToken", new JsonObject { ["accountData"] = await guestToken(server) }),
            "partner" => client.Send("AuthenticateGASAuthToken", new JsonObject { ["userID"] = userID, ["token"] = token }),
            "partner's mobile" => client.Send("AuthenticateGASMobile", new JsonObject { ["mobileID"] = $"{userID}", ["token"] = token, ["deviceID"] = "d" }),
            _ => client.Send("AuthenticateGASGuest", new JsonObject { ["uniqueID"] = "device" }),
        });

        var account = (await client.Expect("AuthenticationSuccessful"))["account"]!;
        Assert.Equal("SerializableAccount", (string)account["name"]!);
        // True for "guest" and "partner's guest", false for "partner's mobile".
        var isGuest = way.EndsWith("guest");
        Assert.StartsWith(isGuest ? "guest_" : "ann", (string)account["value"]!["username"]!);
        Assert.Equal(isGuest, account["value"]!["attributes"]!.AsArray().Any(attribute => (int)attribute!["name"]! == 200005));

        // A guest has not accepted any terms yet.
        var greetings = (await client.Expect("MessageBundleMessage"))["messages"]!.AsArray().Select(message => (string)message!["name"]!);
        // The order counts, as the two lists are compared item by item. Terms and privacy policy
        // are expired for guests and successful for ann, and the other three are the same for
        // both.
        Assert.Equal(
            [isGuest ? "EulaExpired" : "EulaSuccessful", "PlayerNotInGame", "NetworkStatusIndicatorConfiguration", isGuest
                ? "PrivacyPolicyExpired"
                : "PrivacyPolicySuccessful", "NextDailyQuestTime"],
            greetings);
        Assert.Empty(server.Complaints);
    }

    /// <summary>Somebody else may know the old one, and have signed in with it.</summary>
    [Fact]
    public async Task WhoeverChangesTheirPassword_GoesOn_AndNobodyElseDoes()
    {
        var clock = new StoppedClock();
        using var server = LocalServer.Start(new() { Time = clock });
        server.MakeAccount("ann", "secret", "returning-player");
        var own = await Web.Token(server, "ann", "secret");
        // The own token is made first, the other a minute later and the change a minute after
        // that. So the own token is the older one, and it cannot be its age that keeps it valid.
        clock.Moved += TimeSpan.FromMinutes(1);
        var other = await Web.Token(server, "ann", "secret");
        clock.Moved += TimeSpan.FromMinutes(1);
        var change = new JsonObject { ["token"] = own.DeepClone(), ["old_password"] = "secret", ["new_password"] = "Kindling1" };
        using var body = new StringContent(change.ToJsonString(), Encoding.UTF8, "application/json");
        Assert.Equal(HttpStatusCode.OK, (await Web.Post(server, $"/account/v2/{own["accountID"]}/changePassword", body)).Status);

        Assert.Equal(HttpStatusCode.OK, await use(own));
        Assert.Equal(HttpStatusCode.Forbidden, await use(other));
        Assert.Equal(HttpStatusCode.OK, await use(await Web.Token(server, "ann", "Kindling1")));

        // The request serves to show whether a token is accepted. The three tokens are for the
        // same account, so one ID fits them all.
        async Task<HttpStatusCode> use(JsonNode token) =>
            (await Web.Get(server, $"/account/v1/resendVerifyEmail?accountID={own["accountID"]}", "vrk_platform_token", token.ToJsonString())).Status;
    }

    [Fact]
    public async Task ARefusedProof_CanBeFollowedByAnother()
    {
        var clock = new StoppedClock();
        using var server = LocalServer.Start(new() { Time = clock });
        server.MakeAccount("ann", "secret", "new-player");
        var expired = await Web.Token(server, "ann", "secret");
        // The first token is 25 hours old from here on, which is too old, while the good one is
        // new.
        clock.Moved = TimeSpan.FromHours(25);
        var good = await Web.Token(server, "ann", "secret");
        var forged = good.DeepClone();
        // The ID is a new one, while the rest of the token stays as it was made for ann.
        forged["accountID"] = Guid.NewGuid().ToString();
        using var client = await RawClient.Begin(server);

        await client.Send("StartAuthentication", new JsonObject { ["authType"] = "sha1" });
        await client.Expect("AuthenticationError");

        Assert.Equal("login.token.expired", (string)(await tryWith(expired, "AuthenticationFailed"))["reason"]!["id"]!);
        Assert.Equal("login.token.unknown", (string)(await tryWith(forged, "AuthenticationFailed"))["reason"]!["id"]!);
        await tryWith(good, "AuthenticationSuccessful");

        // All tries use one connection, and each begins with StartAuthentication again. A token
        // can be tried once, since it becomes a child of the message and a JsonNode takes no
        // second parent.
        async Task<JsonNode> tryWith(JsonNode token, string answer)
        {
            await client.Send("StartAuthentication", new JsonObject { ["authType"] = "platform" });
            await client.Expect("RequestAuthToken");
            await client.Send("AuthenticateWithPlatformToken", new JsonObject { ["accountData"] = token });
            return await client.Expect(answer);
        }
    }

    /// <summary>
    /// An unknown name and a wrong password both give error 1, so the answer does not tell which it
    /// was. The test makes no accounts: with IsForDevelopers the server knows these players and the
    /// password test, and without it the sign-in that succeeded one row earlier is refused.
    /// </summary>
    [Theory]
    [InlineData("returning-player", "wrong", 403, "\"error\":1,")]
    [InlineData("nobody", "test", 403, "\"error\":1,")]
    [InlineData("banned-player", "test", 403, "Account is banned.")]
    [InlineData("locked-player", "test", 403, "Account is locked.")]
    [InlineData("unverified-player", "test", 401, "\"error\":2,")]
    [InlineData("far-away-player", "test", 403, "\"error\":3,")]
    [InlineData("returning-player", "test", 200, "\"signature\":")]
    [InlineData("returning-player", "test", 403, "\"error\":1,", false)]
    public async Task TheAccountService_SaysWhyItRefuses(string username, string password, int status, string part, bool isForDevelopers = true)
    {
        using var server = LocalServer.Start(new() { IsForDevelopers = isForDevelopers });

        var answer = await Web.Post(server, "/account/v1/vantrel/auth", ("username", username), ("password", password), ("format", "json"));

        Assert.Equal((HttpStatusCode)status, answer.Status);
        Assert.Contains(part, answer.Body);
    }

    [Fact]
    public async Task AFormThatMakesNoSense_IsAComplaint()
    {
        using var server = LocalServer.Start();
        // The type names no boundary, without which multipart text cannot be taken apart.
        using var form = new StringContent("a", new MediaTypeHeaderValue("multipart/form-data"));

        Assert.Equal(HttpStatusCode.BadRequest, (await Web.Post(server, "/account/v1/vantrel/auth", form)).Status);
        Assert.StartsWith("web: /account/v1/vantrel/auth: ", Assert.Single(server.Complaints));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ASecondSignIn_EndsTheFirst(bool connected)
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        using var first = await RawClient.SignIn(server, "ann");

        // Cut takes the connection of the first client away but leaves its session, so that it can
        // reconnect after the second has signed in.
        if (!connected)
        {
            Assert.Single(server.Sessions).Cut();
        }

        using var second = await RawClient.SignIn(server, "ann");
        using var back = connected ? null : await first.Reconnect();

        // A client that was away when the second came still gets the message once it is back.
        await (back ?? first).Expect("AccountDuplicateLogin");
        Assert.Equal("clean", await (back ?? first).End());
        // An answer shows that the second session was not ended along with the first.
        await second.Send("GetFeatureStatuses_v2");
        await second.Expect("AllFeatureStatuses_v2");
    }

    private static async Task<JsonNode> guestToken(LocalServer server) =>
        JsonNode.Parse((await Web.Post(server, "/account/v1/vantrel/guest", ("uniqueID", "device"), ("format", "json"))).Body)!;
}
