/*
 * Runs the account commands of the platform against a LocalServer started for each test, and
 * checks the HTTP status, the status of the command and the details of an error. The constructor
 * trusts the server's authority, makes one account and adds the provider, all before any command
 * is sent. A command is started through the provider and read only once it has completed; run does
 * both for commands that fetch a token. The provider's token is static, so tests read it from the
 * type, not from the instance.
 */
using System.Text;
using vantrel.server;
using vrk.core.networking;
using vrk.platform.registration;
using vrk.testing;

namespace vrk.platform.tests;

/// <summary>The client of the account service against the local server.</summary>
public sealed class AccountServiceTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly LocalServer server = LocalServer.Start(new() { IsForDevelopers = true });
    private readonly PlatformProvider provider;

    public AccountServiceTests()
    {
        LocalAuthority.Trust(server.Authority);
        // The password test changes the password of this account, and the token test uses its name
        // with a wrong one.
        server.MakeAccount("ann", "secret", "returning-player");
        provider = game.Add<PlatformProvider>();
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// The situation serves as the user name. The numbers are the HTTP status, the status of the
    /// command and the code within the error, which need not agree: an unverified address gives
    /// 401, 401 and 2. Without an error the last two are null.
    /// </summary>
    [Theory]
    [InlineData("returning-player", 200, 0, null, null)]
    [InlineData("banned-player", 403, 403, 403, "error.accounts.banned")]
    [InlineData("locked-player", 403, 403, 403, "error.accounts.locked")]
    [InlineData("unverified-player", 401, 401, 2, "error.accounts.emailNotVerified")]
    [InlineData("far-away-player", 403, 403, 3, "error.accounts.region")]
    public void APassword_GivesATokenOrAReason(string situation, int httpStatus, int status, int? code, string? reason)
    {
        var command = run(new GetPlatformToken(address("/account/v1/vantrel/auth"), situation, LocalServer.TestPassword));

        Assert.Equal((httpStatus, status), (command.ResponseCode, command.Status.Code));
        Assert.Equal((code, reason), (command.ResponseError?.Code, command.ResponseError?.LocKey));
        Assert.Equal(reason is null, command.PlatformToken.IsValid());
    }

    [Fact]
    public void NoAnswerAndNonsense_AreUnexpected()
    {
        // The refusal stays in force for the unlinking below. The same 503 becomes status -1 for
        // the guest token but stays 503 there.
        server.Web.Refusal = "<html>busy</html>";
        var nonsense = run(new GetGuestPlatformToken(address("/account/v1/vantrel/guest"), "device"));
        Assert.Equal((503, -1), (nonsense.ResponseCode, nonsense.Status.Code));

        // The token is a part of the address, whatever it has in it.
        var unlink = new UnlinkNintendoAccount(server.WebAddress, "a&b c", new PlatformToken());
        provider.StartTask(unlink);
        game.WaitForThreads(() => unlink.Completed);
        Assert.Equal(503, unlink.Status.Code);

        // No response comes at all here, so the response code is 0, unlike the 503 above.
        var silence = run(new GetGuestPlatformToken("https://127.0.0.1:1/", "device"));
        Assert.Equal((0, -1), (silence.ResponseCode, silence.Status.Code));

        var registration = new RegisterNewPlatformAccount(new("https://127.0.0.1:1", "vantrel", "", "ann@example.com", "secret", "Ann"), default);
        provider.StartTask(registration);
        game.WaitForThreads(() => registration.Completed);
        Assert.Equal(-1, registration.Status.Code);
    }

    [Fact]
    public void TheToken_IsKeptUntilARequestFails()
    {
        Assert.Equal("null", PlatformProvider.TokenString);
        var status = ApiStatus.None;
        provider.GetGuestToken(address("/account/v1/vantrel/guest"), "device", (answer, _) => status = answer);
        game.WaitForThreads(() => status == ApiStatus.Success);
        Assert.StartsWith("guest_", ((IUserEntry)PlatformProvider.Token!).Username);

        // It is shown to the game server as it came.
        Assert.Equal(PlatformProvider.TokenString, JsonHelper.Serialize(JsonHelper.Deserialize<PlatformToken>(PlatformProvider.TokenString)));

        // The status is still Success from the guest's token, so waiting for Forbidden can't end
        // before this second answer has come.
        provider.GetToken(address("/account/v1/vantrel/auth"), "ann", "wrong", (answer, _) => status = answer);
        game.WaitForThreads(() => status == ApiStatus.Forbidden);
        Assert.Null(PlatformProvider.Token);
    }

    [Fact]
    public void ThePassword_CanBeChanged_ByWhoeverKnowsTheOldOne()
    {
        game.ExpectsErrors = true;
        // The address below contains the account's ID, so the token has to be set first.
        PlatformProvider.SetToken(run(new GetPlatformToken(address("/account/v1/vantrel/auth"), "ann", "secret")).PlatformToken);
        var url = address($"/account/v2/{PlatformProvider.Token!.AccountID}/changePassword");
        var answers = new List<(bool, string?)>();

        // Whoever didn't hear that it worked asks once more.
        (string, string)[] attempts = [("wrong", "Kindling1"), ("secret", "kindling"), ("secret", "Kindling1"), ("secret", "Kindling1")];

        foreach (var (old, next) in attempts)
        {
            // Counted before the request, so that each attempt waits for its own answer and the
            // answers keep the order of the attempts.
            var before = answers.Count;
            provider.ChangePassword(url, old, next, (changed, reason) => answers.Add((changed, reason)));
            game.WaitForThreads(() => answers.Count > before);
        }

        // A wrong old password is refused first, then a new one that breaks the rules. The third
        // attempt changes it, and the fourth succeeds although its old password no longer holds,
        // because the new one is already in place.
        Assert.Equal<(bool, string?)>([(false, "landing.passwordchange.oldwrong"), (false, "registration.password"), (true, null), (true, null)], answers);
        Assert.True(run(new GetPlatformToken(address("/account/v1/vantrel/auth"), "ann", "Kindling1")).Status.Succeeded);
    }

    [Fact]
    public void ATokenOnTheCommandLine_IsThereFromTheStart_AndGoneOnceCleared()
    {
        // The option holds JSON in Base64. No request is made here, so the token can come only
        // from it, and clearing must win although the option is still set.
        game.Host.Options["token"] = Convert.ToBase64String(Encoding.UTF8.GetBytes("""{"accountID":"1","username":"ann","signature":""}"""));
        Assert.True(PlatformProvider.Token.IsValid());
        PlatformProvider.ClearToken();
        Assert.Null(PlatformProvider.Token);
    }

    private string address(string path) => server.WebAddress + path;

    /// <summary>
    /// Hands back the command itself, so that a test can read its results in the same expression.
    /// </summary>
    private T run<T>(T command)
        where T : GetPlatformTokenBase
    {
        provider.StartTask(command);
        game.WaitForThreads(() => command.Completed);
        return command;
    }
}
