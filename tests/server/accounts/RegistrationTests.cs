/*
 * Checks how accounts are made, refused, found by name, registered from a guest and closed. Many
 * tests go through create, which posts the form to a fresh server, and then sign in to see which
 * account opens. A guest is known by the device, which is the same in signInAsGuest and create, so
 * the account they register is the one they played with. By the ID that idOf takes out of an
 * answer, tests tell whether two answers mean the same account.
 */
using System.Net;
using System.Text;
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.friends;
using vantrel.server.situations;
using vantrel.server.storage;

namespace vantrel.server.tests.accounts;

public sealed class RegistrationTests
{
    [Fact]
    public async Task AClosedAccount_LetsNobodyInWhileItsLastSessionRuns()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        // The token has to be fetched while the account is open, to be tried again after it is
        // closed.
        var token = await Web.Token(server, "ann", "secret");
        // This session stays open to the end of the test, so the account is closed but still in
        // use.
        using var last = await RawClient.SignIn(server, "ann");
        Assert.Equal(HttpStatusCode.OK, (await Web.Get(server, "/prod/account/v2/requestaccountdelete", "vrk_platform_token", token.ToJsonString())).Status);

        using var client = await RawClient.Begin(server);
        await client.Send("StartAuthentication", new JsonObject { ["authType"] = "platform" });
        await client.Expect("RequestAuthToken");
        await client.Send("AuthenticateWithPlatformToken", new JsonObject { ["accountData"] = token });
        // The server still asks for a token, and refuses once it sees whose it is.
        Assert.Equal("AuthenticationFailed", (await client.Hear()).Name);
    }

    /// <summary>Who has their account deleted can count on that, however the server ends.</summary>
    [Fact]
    public void AClosedAccount_IsGoneWhenTheServerStartsAgain()
    {
        // Both Accounts work on this one database, and the second stands for the server after a
        // new start.
        using var database = new Database(null);
        var (before, situation) = (new Accounts(database, TimeProvider.System, passwordRounds: 1), Situation.Named("new-player"));
        var (ann, ben) = (before.Make("ann", "secret", situation), before.Make("ben", "secret", situation));
        before.Close(ann);

        var later = new Accounts(database, TimeProvider.System, passwordRounds: 1);
        Assert.Equal((null, ben.ID), (later.Find(ann.ID)?.ID, later.Find(ben.ID)?.ID));
    }

    /// <summary>
    /// The name ann is taken, as the test makes that account first. The next three are refused for
    /// other reasons: the name of a situation, here with a capital; the name "closed luna"; and a
    /// password of five letters. The last row differs from the fourth in its password alone, and
    /// succeeds.
    /// </summary>
    [Theory]
    [InlineData("ann", "Secret123", "Lunarian", 403, "error.accounts.taken")]
    [InlineData("Returning-player", "Secret123", "Lunarian", 403, "error.accounts.wontDo")]
    [InlineData("closed luna", "Secret123", "Lunarian", 403, "error.accounts.wontDo")]
    [InlineData("luna", "short", "Lunarian", 403, "error.accounts.wontDo")]
    [InlineData("luna", "Secret123", "Lunarian", 200, "signature")]
    public async Task AnAccount_IsMadeOrRefused(string username, string password, string screenName, int status, string part)
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ann", "secret", "returning-player");
        var answer = await create(server, username, password, screenName);
        Assert.Equal((HttpStatusCode)status, answer.Status);
        Assert.Contains(part, answer.Body);
    }

    /// <summary>Others have to see of whom they read.</summary>
    [Theory]
    [InlineData("Lunarian", true)]
    [InlineData("हिन्दी", true)]
    [InlineData("Nguye\u0302\u0303n", true, TestDisplayName = "Two signs on one letter")]
    [InlineData("\u3164\u3164\u3164\u3164\u3164", false, TestDisplayName = "Letters that are empty")]
    [InlineData("\uFE0F\uFE0F\uFE0F\uFE0F\uFE0F", false, TestDisplayName = "Signs without letters")]
    [InlineData("\U000E0100\U000E0101\U000E0102", false, TestDisplayName = "Rare signs without letters")]
    [InlineData("Luna\u0300\u0301\u0302\u0303rian", false, TestDisplayName = "A heap of signs")]
    [InlineData("Luna\U000E0041rian", false, TestDisplayName = "A sign that hides")]
    [InlineData("Luna\u202Erian", false, TestDisplayName = "A sign that turns the text")]
    public void NamesInTheGame_CanBeSeen(string name, bool isAllowed) => Assert.Equal(isAllowed, People.IsAllowed(name));

    /// <summary>By a name that two have, nobody can tell who is meant.</summary>
    [Fact]
    public async Task APlayer_SignsInByTheirNameInTheGameToo()
    {
        using var server = LocalServer.Start();
        await create(server, "luna@example.org", "Secret123", "Lunarian");
        Assert.NotNull(server.Accounts.SignIn("lunarian", "Secret123"));
        Assert.Null(server.Accounts.SignIn("Lunarian", "Secret124"));

        await create(server, "other@example.org", "Secret123", "Lunarian");
        // Both accounts have the same password, so name and password fit two and neither opens.
        // With its number the name is clear again.
        Assert.Null(server.Accounts.SignIn("Lunarian", "Secret123"));
        Assert.NotNull(server.Accounts.SignIn("Lunarian+0002", "Secret123"));
    }

    /// <summary>Everybody who has met somebody knows their name, and could take it.</summary>
    [Theory]
    [InlineData("other@example.org")]
    [InlineData("Lunarian")]
    public async Task APlayer_SignsInByTheirName_WhoeverElseTakesIt(string username)
    {
        using var server = LocalServer.Start();
        await create(server, "luna@example.org", "Secret123", "Lunarian");
        await create(server, username, "Secret124", "Lunarian");
        // The passwords differ, so each opens its own account under the name they share. In the
        // second row the other's username is that very name, and even so it does not come before
        // the first player's.
        Assert.Equal("luna@example.org", server.Accounts.SignIn("lunarian", "Secret123")?.Username);
        Assert.Equal(username, server.Accounts.SignIn("lunarian", "Secret124")?.Username);
        Assert.Null(server.Accounts.SignIn("lunarian", "Secret125"));
    }

    /// <summary>They would change, or find, what is somebody else's.</summary>
    [Fact]
    public async Task ThePasswordOfANamesake_OpensNothingButTheirOwnAccount()
    {
        using var server = LocalServer.Start();
        await create(server, "luna@example.org", "Secret123", "Lunarian");
        await create(server, "Lunarian", "Secret124", "Lunarian");
        var token = await Web.Token(server, "Lunarian", "Secret124");
        // The token is that of the second account, but the old password is that of the first. Both
        // answer to Lunarian, so a check by name and password alone would find the first and let
        // this through.
        var change = new JsonObject { ["token"] = token.DeepClone(), ["old_password"] = "Secret123", ["new_password"] = "Secret125" };
        using var body = new StringContent(change.ToJsonString(), Encoding.UTF8, "application/json");
        Assert.NotEqual(HttpStatusCode.OK, (await Web.Post(server, $"/account/v2/{token["accountID"]}/changePassword", body)).Status);
        // Registering again with the same name and password normally gives the same account once
        // more. This must not be taken for that, as Secret123 belongs to the namesake.
        Assert.Equal(HttpStatusCode.Forbidden, (await create(server, "Lunarian", "Secret123", "Lunarian")).Status);
    }

    /// <summary>The later ones must not take the account of the first.</summary>
    [Fact]
    public async Task OneOfThoseWhoWantANameAtOnce_GetsIt()
    {
        using var server = LocalServer.Start();
        // The passwords run from Secret120 to Secret127. With the same one for all, the later
        // requests would count as repeats of the first and succeed too.
        var answers = await Task.WhenAll(Enumerable.Range(0, 8).Select(number => Task.Run(() => create(server, "luna", $"Secret12{number}", "Lunarian"))));
        Assert.Single(answers, static answer => answer.Status == HttpStatusCode.OK);
    }

    /// <summary>An answer can be lost, and nobody must be told then that somebody else has their account.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoRegistersOnceMore_HearsTheSame(bool isGuest)
    {
        using var server = LocalServer.Start();
        var guest = isGuest ? await signInAsGuest(server) : null;
        var first = await create(server, "luna", "Secret123", "Lunarian", guest);
        var second = await create(server, "luna", "Secret123", "Lunarian", guest);
        Assert.Equal((HttpStatusCode.OK, idOf(first.Body)), (second.Status, idOf(second.Body)));
        // With another password it is no repeat, and the name is taken.
        Assert.Equal(HttpStatusCode.Forbidden, (await create(server, "luna", "Secret124", "Lunarian", guest)).Status);
    }

    /// <summary>Who gives up without having heard that they are registered goes on as before, and finds all that is theirs.</summary>
    [Fact]
    public async Task TheDeviceOfAGuest_OpensTheirAccount_UntilTheirPasswordHas()
    {
        using var server = LocalServer.Start();
        var guest = await signInAsGuest(server);
        await create(server, "luna", "Secret123", "Lunarian", guest);
        // The device still leads to the registered account, as nobody has signed in with its
        // password yet.
        Assert.Equal(idOf($"{guest}"), idOf($"{await signInAsGuest(server)}"));

        // This sign-in is what parts the device from the account; the next guest on it gets a new
        // one.
        await Web.Token(server, "luna", "Secret123");
        Assert.NotEqual(idOf($"{guest}"), idOf($"{await signInAsGuest(server)}"));
    }

    private static string idOf(string token) => (string)JsonNode.Parse(token)!["accountID"]!;

    private static async Task<JsonNode> signInAsGuest(LocalServer server) =>
        JsonNode.Parse((await Web.Post(server, "/account/v1/vantrel/guest", ("uniqueID", "device"), ("format", "json"))).Body)!;

    private static async Task<(HttpStatusCode Status, string Body)> create(
        LocalServer server, string username, string password, string screenName, JsonNode? guest = null)
    {
        var wanted = new JsonObject
        {
            ["FullName"] = "",
            ["username"] = username,
            ["password"] = password,
            ["ScreenName"] = screenName,
            ["Language"] = "en_US",
        };

        if (guest is not null)
        {
            wanted["AllowMerge"] = false;
            // A registering guest sends the same form inside another, with the device and token
            // beside it. The token is copied, as a JsonNode can have one parent and tests pass the
            // same guest several times.
            wanted = new JsonObject { ["uniqueID"] = "device", ["data"] = wanted, ["token"] = guest.DeepClone() };
        }

        using var body = new StringContent(wanted.ToJsonString(), Encoding.UTF8, "application/json");
        return await Web.Post(server, $"/account/v1/vantrel/{(guest is null ? "create" : "registerGuestAccount")}?format=json", body);
    }
}
