/*
 * Signs players in with a user and token from elsewhere instead of a typed password: once from the
 * options of the host, once from the games service of a phone. In both tests the server makes the
 * account and issues the proof, and the game is connected and told of it before the first scene
 * loads. The nested Phone answers the game's Android calls and notes them, so a test can tell how
 * often the player had to be looked up.
 */
using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.navigation;
using vantrel.server;
using vrk.core.account;
using vrk.core.android;
using vrk.core.login;
using vrk.engine.ui;

namespace vantrel.tests.login;

public sealed class PartnerTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { HostFolder = Repository.PackedContent });
    private readonly HeadlessGame game = new(Repository.Content);

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void PlayerOfAPartner_ComesInByThemselves_AndChoosesAName()
    {
        server.MakeAccount("temp_77", "secret", "new-player");
        var (user, token) = server.PartnerProof("temp_77");
        game.Connect(server);
        // Both options have to be there before the scene loads, as nothing is clicked: the game
        // goes by itself to the question for a name.
        game.Host.Options["partner-user"] = user.ToString(CultureInfo.InvariantCulture);
        game.Host.Options["partner-token"] = token;
        game.Engine.Scenes.Load("BundleLoader");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("What shall we call you?"), elapsed: 0.01);
        game.RunFrames(20);

        var field = game.Find<InputField>("Prompts");
        // The exclamation mark makes the name unusable, and the button has to be blocked before
        // anything is sent. The frame lets the prompt take in the new text.
        field.Text = "no!";
        game.RunFrame();
        Assert.False(game.Find<Button>("submit").IsInteractable());
        field.Text = "Lunarian";
        game.RunFrame();
        // There is exactly one session, and it begins to refuse only now, when the player is
        // already in. So just the choice of the name fails.
        var session = Assert.Single(server.Sessions);
        session.Misbehaviour.Refusal = "Somebody has it.";
        game.Input.Click(game.Find<Button>("submit"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Somebody has it."), elapsed: 0.01);
        // Ends the refusals before the notice is closed, so that the second attempt gets through.
        // The name has to be in the field still, without being typed again.
        session.Misbehaviour.Stop();
        game.RunFrames(20);
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("What shall we call you?"), elapsed: 0.01);
        game.RunFrames(20);
        Assert.Equal("Lunarian", game.Find<InputField>("Prompts").Text);
        game.Input.Click(game.Find<Button>("submit"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, elapsed: 0.01);
        Assert.Equal("Lunarian", AccountProvider.Find().Account.GetAttribute(VantrelAttributes.ScreenName).Value);
        // The token opens the account as a password would, so it must not get into the log.
        Assert.DoesNotContain(game.Log, entry => entry.Contains(token, StringComparison.Ordinal));
        Assert.Empty(server.Faults());
    }

    /// <summary>Without asking that is not possible at first; afterwards nobody is asked any more.</summary>
    [Fact]
    public void PhonesGamesService_KnowsThePlayer()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        var (user, token) = server.PartnerProof("ann");
        var phone = new Phone(user.ToString(CultureInfo.InvariantCulture), token);
        game.Connect(server);
        game.Engine.Preferences.SetInt("autoLoginGuest", 0);
        // Set before the scene loads, so that the game finds this phone from its first call on.
        JNIUtil.Activity = phone;
        game.Engine.Scenes.Load("BundleLoader");
        game.WaitForThreads(() => game.Texts().Contains("Welcome"), elapsed: 0.01);
        game.RunFrames(10);
        game.Input.Click(game.Find<Button>("guest"));
        waitForHome();
        Assert.Equal("ann", AccountProvider.Find().Account.Username);
        // While IsKnown is false the silent call is refused and the other one succeeds. Their
        // order matters: nobody is to be asked before the silent way was tried.
        Assert.Equal(["silentLoginGooglePlay", "loginGooglePlay"], phone.Calls);

        phone.IsKnown = true;
        SessionProvider.Find().Terminate();
        game.WaitForThreads(() => game.Texts().Contains("The connection to the server was lost."), elapsed: 0.01);
        game.RunFrames(10);
        game.Input.Press(Key.Return);
        waitForHome();
        // One call more than the two before: now that the phone knows the player, the first
        // attempt after the lost line is enough.
        Assert.Equal(3, phone.Calls.Count);
        Assert.Empty(server.Faults());
    }

    private void waitForHome() => game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, elapsed: 0.01);

    /// <summary>
    /// Plays the phone's part: it notes the name of each call and answers at once, with the id and
    /// token it was made with.
    /// </summary>
    private sealed class Phone(string id, string token) : IAndroidActivity
    {
        public List<string> Calls { get; } = [];

        public bool IsKnown { get; set; }

        public int GamesServiceStatus => 0;

        /// <summary>
        /// Expects a LoginCallback as the first argument. "loginGooglePlay" succeeds in any case,
        /// another method only if IsKnown is set; otherwise the callback hears SIGN_IN_REQUIRED. In
        /// both cases done follows after the callback, with null as the result.
        /// </summary>
        public void Call(string method, object?[] arguments, Action<object?> done)
        {
            Calls.Add(method);
            var callback = (GetAndroidCredentials.LoginCallback)arguments[0]!;

            if (IsKnown || method == "loginGooglePlay")
            {
                callback.onSuccess(id, "Ann", token, "");
            }
            else
            {
                callback.onError("The player has to be asked.", GetAndroidCredentials.SIGN_IN_REQUIRED);
            }

            done(null);
        }
    }
}
