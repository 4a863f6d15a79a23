/*
 * Checks how a forgotten password is replaced, in two steps over the web. The helper prove shows a
 * key and gets back a proof for a username, or an empty text; choose hands in that proof with a
 * new password. A proof is for one account and one use, and is refused once it is 15 minutes old.
 * Without the right key there is none.
 */
using System.Net;
using System.Text;
using System.Text.Json.Nodes;
using vrk.testing;

namespace vantrel.server.tests.accounts;

/// <summary>Who has forgotten their password chooses another one, if they sit at the machine that has the account.</summary>
public sealed class RecoveryTests
{
    private const string chosen = "Kindling1";

    [Fact]
    public async Task TheOwner_ChoosesANewPassword_WhichAloneOpensTheAccountThen()
    {
        var clock = new StoppedClock();
        using var server = LocalServer.Start(new() { IsPlayersOwn = true, Time = clock });
        server.MakeAccount("ann", "secret", "returning-player");
        using var session = await RawClient.SignIn(server, "ann");
        var token = await Web.Token(server, "ann", "secret");
        // Time passes between the token and the new password, so the token is older than the
        // change and must be refused below.
        clock.Moved = TimeSpan.FromMinutes(1);
        var proof = await prove(server, "ann", server.OwnerKey);

        // A refused password does not use up the proof, as the next line succeeds with it.
        Assert.Equal(HttpStatusCode.Forbidden, await choose(server, "ann", proof, "kindling"));
        Assert.Equal(HttpStatusCode.OK, await choose(server, "ann", proof, chosen));
        // The proof has been used by now, so a third password is refused.
        Assert.Equal(HttpStatusCode.Forbidden, await choose(server, "ann", proof, "Another12"));

        await session.Expect("AccountDuplicateLogin");
        var deletion = await Web.Get(server, "/prod/account/v2/requestaccountdelete", "vrk_platform_token", token.ToJsonString());
        Assert.Equal(HttpStatusCode.Forbidden, deletion.Status);
        Assert.Null(server.Accounts.SignIn("ann", "secret"));
        await Web.Token(server, "ann", chosen);
    }

    /// <summary>Others on this machine reach the server too, and so do pages in a browser.</summary>
    [Theory]
    [InlineData(true, null)]
    [InlineData(true, "0123456789ABCDEF0123456789ABCDEF")]
    [InlineData(false, "")]
    public async Task NobodyElse_GetsAProof(bool isPlayersOwn, string? key)
    {
        using var server = LocalServer.Start(new() { IsPlayersOwn = isPlayersOwn });
        server.MakeAccount("ann", "secret", "returning-player");
        // The rows try no key, a wrong one, and an empty one on a server that is not the player's
        // own. The answer for ann is the same as for a name without an account.
        Assert.Equal("", await prove(server, "ann", key));
        Assert.Equal("", await prove(server, "nobody", key));
    }

    /// <summary>
    /// The rows try a proof on somebody else's account, one for a name without an account, and one
    /// that is 15 minutes old.
    /// </summary>
    [Theory]
    [InlineData("ann", "ben", 0)]
    [InlineData("nobody", "nobody", 0)]
    [InlineData("ann", "ann", 15)]
    public async Task AProof_IsForOneAccount_AndNotForLong(string asked, string opened, int minutes)
    {
        var clock = new StoppedClock();
        using var server = LocalServer.Start(new() { IsPlayersOwn = true, Time = clock });
        server.MakeAccount("ann", "secret", "returning-player");
        server.MakeAccount("ben", "secret", "returning-player");
        var proof = await prove(server, asked, server.OwnerKey);
        clock.Moved = TimeSpan.FromMinutes(minutes);

        // Even for nobody there is a proof, so the refusal comes when it is used.
        Assert.NotEqual("", proof);
        Assert.Equal(HttpStatusCode.Forbidden, await choose(server, opened, proof, chosen));
        Assert.NotNull(server.Accounts.SignIn("ann", "secret"));
    }

    /// <summary>
    /// The status is 200 whether or not there is a proof, and an empty body means that there is
    /// none.
    /// </summary>
    private static async Task<string> prove(LocalServer server, string username, string? key)
    {
        var (status, body) = await Web.Get(server, $"/account/v1/vantrel/recoverPassword?username={username}&locale=en_US", "Authorization", $"Bearer {key}");
        Assert.Equal(HttpStatusCode.OK, status);
        return body;
    }

    private static async Task<HttpStatusCode> choose(LocalServer server, string username, string proof, string password)
    {
        var wanted = new JsonObject { ["username"] = username, ["proof"] = proof, ["new_password"] = password };
        using var body = new StringContent(wanted.ToJsonString(), Encoding.UTF8, "application/json");
        return (await Web.Post(server, "/account/v1/vantrel/newPassword", body)).Status;
    }
}
