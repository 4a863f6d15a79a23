/*
 * Covers the sign-in panel: guests, passwords, refusals, lost lines and the keyboard. The
 * constructor brings the game to the panel with automatic guests switched off, so each test begins
 * there. Most tests go on with enter, which writes name and password and presses the button, and
 * waitFor, which runs the game until a text appears. Several then end the session with Terminate
 * and press Enter, to see whether the game signs in again without asking.
 */
using vantrel.login;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.prompts.behaviours;
using vantrel.server;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.engine.ui;

namespace vantrel.tests.login;

/// <summary>What players do who aren't signed in by themselves.</summary>
public sealed class SignInTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { HostFolder = Repository.PackedContent, IsForDevelopers = true });
    private readonly HeadlessGame game = new(Repository.Content);
    /// <summary>
    /// Set by noteAcceptance when the session reports PrivacyPolicySetForAccount.
    /// </summary>
    private bool hasAccepted;

    /// <summary>
    /// Option and preference have to be set before the scene loads, or the game would start without
    /// them. A constructor that fails to reach "Welcome" fails the test at once.
    /// </summary>
    public SignInTests()
    {
        game.Connect(server);
        game.Host.Options["skipOpening"] = "false";
        game.Engine.Preferences.SetInt("autoLoginGuest", 0);
        game.Engine.Scenes.Load("BundleLoader");
        waitFor("Welcome");
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void NewGuest_AcceptsBothTermsOnce_AndComesInByThemselvesTheNextTime()
    {
        game.Input.Click(game.Find<Button>("guest"));
        // Added before the terms are accepted, so that the message can't be missed.
        SessionProvider.Find().AddListener<PrivacyPolicySetForAccount>(noteAcceptance);

        // Waits for the two terms in this order and presses button 1 under each. Frames run in
        // between, so that the click meets a prompt that has come up.
        foreach (var terms in (string[])["This server runs on your own machine", "Your accounts, decks and progress stay"])
        {
            game.WaitForThreads(() => game.Texts().Any(text => text.StartsWith(terms, StringComparison.Ordinal)), elapsed: 0.001, what: terms);
            game.RunFrames(40);
            game.Input.Click(game.All<PromptButtonRenderer>().Single(static button => button.ButtonIndex == 1).Object.GetComponent<Button>()!);
        }

        // Home alone isn't enough: the session is ended next, and the acceptance has to be through
        // by then.
        game.WaitForThreads(() => isHome() && hasAccepted, elapsed: 0.001);
        SessionProvider.Find().Terminate();
        waitFor("The connection to the server was lost.");
        game.Input.Press(Key.Return);
        // Nothing presses a button under the terms this time, so if they were asked again the game
        // would never get home.
        game.WaitForThreads(isHome, elapsed: 0.001);
        Assert.Empty(server.Faults());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Player_SignsInWithTheirPassword_WhichIsKeptIfTheyWant(bool stays)
    {
        server.MakeAccount("ann", "secret", "returning-player");
        enter("ann", "wrong");
        waitFor("User name or password is wrong.");
        // A refusal leaves the name where it was.
        Assert.Equal("ann", game.Find<InputField>("name").Text);

        // The toggle is on at first, as the other case remembers the player without touching it.
        // One click switches it off.
        if (!stays)
        {
            game.RunFrames(10);
            game.Input.Click(game.Find<Toggle>("stay"));

            // Nobody is shown what a gamepad does with which they don't want to play.
            Prefs.Instance.HasDecidedGamepadSupport.Set(true);
        }

        // Plugged in before the sign-in, so that the notice about it comes up on the way home,
        // unless the decision has been stored above.
        game.Input.PlugGamepad();
        enter("ann", "secret");

        if (stays)
        {
            waitFor("Your gamepad");
            game.RunFrames(35);
            game.Input.Click(game.Find<Button>("understood"));
        }

        game.WaitForThreads(isHome, elapsed: 0.001);
        // Who doesn't want to stay leaves two empty preferences, not the old values.
        Assert.Equal(stays ? ("ann", "secret") : ("", ""), (Prefs.Instance.RememberedUser.Get().Get(), Prefs.Instance.RememberedPassword.Get().Get()));

        // Until they sign out they go on after a lost line, also with another password.
        SaveCredentials.ReplacePassword("another");
        // Gives the server the new password as well. The game then has to come back with the
        // replaced one, since "secret" would be out of date.
        server.MakeAccount("ann", "another", "returning-player");
        SessionProvider.Find().Terminate();
        waitFor("The connection to the server was lost.");
        game.Input.Press(Key.Return);
        game.WaitForThreads(isHome, elapsed: 0.001);
        Assert.Equal("ann", AccountProvider.Find().Account.Username);
        // The password served for the new connection in both cases, but only who wanted to stay
        // finds it in the preferences.
        Assert.Equal(stays ? "another" : "", Prefs.Instance.RememberedPassword.Get().Get());

        CommandUtil.Execute(new Logout());
        waitFor("Welcome");
        // Signing out empties both fields even for those who were remembered, and ends the
        // session.
        Assert.Equal(("", "", false), (game.Find<InputField>("name").Text, game.Find<InputField>("password").Text, SessionProvider.Find().Initialized));
        Assert.DoesNotContain(game.Log, static entry => entry.Contains("secret", StringComparison.Ordinal));
    }

    [Fact]
    public void WhoeverHadToTryAgain_IsRememberedAsWell()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        // The first attempt fails because of the line, not the password. Enter then repeats it
        // with what is in the fields, and that second attempt has to store user and password like
        // a first one.
        server.SetReachable(false);
        enter("ann", "secret");
        game.WaitForThreads(() => game.Find<LoginUI>().Problem.Length > 0, elapsed: 0.01);
        server.SetReachable(true);
        game.RunFrames(35);
        game.Input.Press(Key.Return);
        game.WaitForThreads(isHome, elapsed: 0.001);
        Assert.Equal(("ann", "secret"), (Prefs.Instance.RememberedUser.Get().Get(), Prefs.Instance.RememberedPassword.Get().Get()));

        // Remembering also has to work within the session: after the lost line nothing is typed
        // again.
        SessionProvider.Find().Terminate();
        waitFor("The connection to the server was lost.");
        game.Input.Press(Key.Return);
        game.WaitForThreads(isHome, elapsed: 0.001);
        Assert.Equal("ann", AccountProvider.Find().Account.Username);
    }

    /// <summary>Nobody is to write a password where everybody can read it.</summary>
    [Fact]
    public void Keys_BeginAtThePassword_OnceTheNameIsThere()
    {
        // The refused attempt is there to leave a name in the panel. With it filled, the first Tab
        // has to go to the password; starting at the name, a player could type their password into
        // it.
        enter("ann", "wrong");
        waitFor("User name or password is wrong.");
        game.Settle();
        game.Input.Press(Key.Tab);
        game.Settle();
        Assert.Equal("password", EventSystem.Current!.Selected!.Name);
    }

    /// <summary>Nothing that is typed is lost.</summary>
    [Fact]
    public void Enter_LeadsToWhatIsMissing_AndThePlayerWritesOn()
    {
        game.RunFrames(35);
        game.Input.Press(Key.Tab);

        // Both fields are empty at first. Enter leads to the name, and a second Enter must stay
        // there, so "ann" arrives whole. Then the name is filled, and the same two keys lead to
        // the password and stay.
        foreach (var (field, text) in (ReadOnlySpan<(string, string)>)[("name", "ann"), ("password", "secret")])
        {
            game.Input.Press(Key.Return);
            game.Input.Press(Key.Return);
            game.Input.Type(text);
            Assert.Equal(text, game.Find<InputField>(field).Text);
        }
    }

    private void noteAcceptance() => hasAccepted = true;

    /// <summary>Whatever the account service has against the player, they can read it.</summary>
    [Theory]
    [InlineData("banned-player", "This account has been banned.")]
    [InlineData("locked-player", "This account is locked. Please try again later.")]
    [InlineData("unverified-player", "Please note", "Please confirm your e-mail address first. We have sent you a link.")]
    [InlineData("far-away-player", "The game is not available in your region. https://localhost/regions")]
    public void Player_ReadsWhyTheyAreRefused(string situation, params string[] texts)
    {
        // No account is made here: the situation serves as the user name, together with
        // LocalServer.TestPassword.
        enter(situation, LocalServer.TestPassword);
        // Each text is waited for in turn. The unverified player has two, a heading and the
        // reason, and both have to appear.
        Array.ForEach(texts, waitFor);
    }

    /// <summary>What is wrong with the server says nothing about the player.</summary>
    [Fact]
    public void PlayerWhoComesWhileTheServerIsAtFault_ReadsIt_AndNeedsNoPasswordToTryAgain()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        // Holds the sign-in at "Signing in…", which leaves time to give the waiting session its
        // refusal. Only then may the web answer again, or the player would be in before.
        server.Web.Silent = true;
        enter("ann", "secret");
        waitFor("Signing in…");
        Assert.Single(server.Sessions).Misbehaviour.Refusal = "The registry is being moved.";
        server.Web.Silent = false;
        waitFor("The server reports an error: The registry is being moved.");
        Assert.NotEmpty(game.Find<LoginUI>().Problem);
        game.RunFrames(35);
        // The password is still there after the fault, so Enter is enough, and the successful
        // attempt stores it.
        game.Input.Press(Key.Return);
        game.WaitForThreads(isHome, elapsed: 0.001);
        Assert.Equal("secret", Prefs.Instance.RememberedPassword.Get().Get());
    }

    private static bool isHome() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing;

    /// <summary>
    /// Expects the panel on the screen and lets frames run first, as it may have just come back
    /// from a refusal. It doesn't wait for the outcome, which callers name themselves.
    /// </summary>
    private void enter(string name, string password)
    {
        game.RunFrames(35);
        game.Find<InputField>("name").Text = name;
        game.Find<InputField>("password").Text = password;
        game.Input.Click(game.Find<Button>("signIn"));
    }

    /// <summary>
    /// Looks at the beginning of each text, so a longer message is found by its first words. The
    /// single parameter lets Array.ForEach take the method as it is.
    /// </summary>
    private void waitFor(string text) =>
        game.WaitForThreads(() => game.Texts().Any(shown => shown.StartsWith(text, StringComparison.Ordinal)), elapsed: 0.001, what: text);
}
