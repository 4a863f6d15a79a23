/*
 * Drives the game from the bundle loader through the login to the landing scene, against a
 * LocalServer, and checks what the player reads when a step fails. The constructor connects the
 * headless game and loads the first scene, so a test begins with the login still ahead and steers
 * it through the server's reachability, refusal or sessions. Tests wait for a text through
 * waitForProblem or for isHome, and press Return to try again; failToConnect and leadTo bring the
 * login into a chosen state first. xUnit builds a new instance for each case, so no server or game
 * is shared.
 */
using vantrel.bundles;
using vantrel.login;
using vantrel.login.data;
using vantrel.navigation;
using vantrel.server;
using vrk.core.account;
using vrk.core.bundles;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.login;

/// <summary>The way from the first scene to the home screen, over the real line.</summary>
public sealed class StartTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { HostFolder = Repository.PackedContent });
    private readonly HeadlessGame game = new(Repository.Content);

    public StartTests()
    {
        game.Connect(server);
        game.Engine.Resources.Sources = [new ShippedContent(Repository.Content, Repository.PackedContent)];
        game.Engine.Scenes.Load("BundleLoader");
    }

    private static bool isHome => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing;

    public void Dispose()
    {
        // The game is the server's client and goes first, so it doesn't have to live through the
        // loss of its line.
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Player_ComesIn_OnceTheServerIsThere()
    {
        server.SetReachable(false);
        waitForProblem("The server does not answer. Please check your connection and try again.");

        game.Input.Press(Key.Return);
        // The old text can't satisfy this wait: Return clears the problem at once, as
        // Player_CanTryAgain_IfTheNextScreenCannotBeHad asserts. It takes a second failure.
        waitForProblem("The server does not answer. Please check your connection and try again.");

        server.SetReachable(true);
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => isHome);
        Assert.Empty(server.Faults());
        Assert.Equal(VtrBundlesUtil.RecommendedLRUCacheSize, Finder.FindOrThrow<BundleManager>().LRUBundleCache.Capacity);
    }

    /// <summary>Trying again may never help, as when something is wrong with one account.</summary>
    [Fact]
    public void WhoeverCantComeIn_CanSignInOtherwise()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        failToConnect();
        game.RunFrames(15);
        // Return would only repeat the failed attempt. Escape leads to the form for name and
        // password, which is recognised by its "Welcome".
        game.Input.Press(Key.Escape);
        waitForProblem("Welcome");
        game.RunFrames(15);
        game.Find<InputField>("name").Text = "ann";
        game.Find<InputField>("password").Text = "secret";
        game.Input.Click(game.Find<Button>("signIn"));
        game.WaitForThreads(() => isHome);
        // Being home isn't enough, since the first account could have come in after all now that
        // the server is reachable. The name tells the two apart.
        Assert.Equal("ann", AccountProvider.Find().Account.Username);
    }

    /// <summary>Until the player presses anything; when the game begins anew after a lost session they have seen it.</summary>
    [Theory]
    [InlineData("key")]
    [InlineData("gamepad")]
    public void GameOpensWithAFilm_OnceADay(string device)
    {
        var hasPlayed = false;
        game.Host.Options["skipOpening"] = "false";
        game.Engine.Preferences.SetInt("firstEverLogin", 0);
        game.WaitForThreads(isPlaying, elapsed: 0.01);
        game.RunFrames(3);
        // The film still runs after three frames, so its end further down can be put down to the
        // press.
        Assert.True(isPlaying());
        press();
        game.RunFrames(20);
        Assert.False(isPlaying());
        game.WaitForThreads(isAtLogin, elapsed: 0.01);

        game.Engine.Scenes.Restart(nameof(VtrScenes.BundleLoader));
        // The login scene is still current right after the restart. Without this wait the next one
        // would end at once at isAtLogin, and the test would pass without having looked.
        game.WaitForThreads(static () => !isAtLogin());
        // Looks in each step and remembers, because a film could begin and end before the login is
        // reached. The wait ends with the first sight of a film, which fails the test, or with the
        // login.
        game.WaitForThreads(() => (hasPlayed |= isPlaying()) || isAtLogin(), elapsed: 0.01);
        Assert.False(hasPlayed);

        void press()
        {
            if (device == "key")
            {
                game.Input.Press(Key.Space);
            }
            else
            {
                game.Input.Press(GamepadButton.East);
            }
        }

        // The pattern asks for exactly one player that is running; none, a stopped one or two give
        // false.
        bool isPlaying() => game.All<VideoPlayer>() is [{ IsPlaying: true }];

        static bool isAtLogin() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login;
    }

    [Theory]
    [InlineData("login.serversFull", "The servers are full. Please try again in a few minutes.")]
    [InlineData("com.brenholtcraft.connection.service.ClientVersionNoMatch", "There is a new version of the game. Please get it and come back.")]
    public void Player_ReadsWhyTheGatewayRefuses(string reason, string text)
    {
        // The server sends only the reason. The sentence the player reads is the game's own, so
        // each case checks one pair of the two.
        server.Gateway.Refusal = reason;
        waitForProblem(text);
    }

    [Fact]
    public void Player_CanTryAgain_IfTheNextScreenCannotBeHad()
    {
        game.ExpectsErrors = true;
        leadTo("gone");

        // The second round shows that an attempt made by hand can fail and be offered again just
        // like the first.
        for (var i = 0; i < 2; i++)
        {
            waitForProblem("Some files could not be downloaded. Please try again.");
            game.Input.Press(Key.Return);
            // The text has to be gone as soon as the key is handled. Otherwise the next round's
            // wait would find the old one.
            Assert.Equal("", GameObjectUtil.Find<LoginUI>()!.Problem);
        }
    }

    /// <summary>Without a line neither the server nor the next screen can be had. One more attempt brings both.</summary>
    [Fact]
    public void Player_ComesIn_AtTheFirstAttemptThatCanSucceed()
    {
        game.ExpectsErrors = true;
        server.SetReachable(false);
        leadTo("later");
        waitForProblem("The server does not answer. Please check your connection and try again.");

        // Both obstacles go before the single press: the scene now exists and the server answers.
        // If the game had kept the earlier failure of either, one attempt wouldn't be enough.
        game.Write("scenes/later", "<Scene/>");
        server.SetReachable(true);
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Engine.Scenes.Current.Name == "later");
    }

    [Fact]
    public void Player_ComesBack_AfterTheSessionHasEnded()
    {
        for (var i = 0; i < 2; i++)
        {
            game.WaitForThreads(() => isHome);
            // Assert.Single hands over the session and also proves, in the second round, that the
            // ended one no longer counts beside its successor.
            Assert.Single(server.Sessions).Misbehaviour.EndAfter(0, cleanly: true);
            // open is true in the first round and false in the second, so the second is a change
            // of the feature too.
            server.SwitchFeature("leagues", open: i == 0);
            waitForProblem("The connection to the server was lost.");
            game.Input.Press(Key.Return);
        }

        game.WaitForThreads(() => isHome);
        Assert.Empty(server.Faults());
        // The player has come home three times by now. Start-up must not leave a further
        // persistence object or a further StartUpData behind each time.
        Assert.Single(Assert.Single(Finder.FindAll<AppPersistenceObject>()).AppPersistentData.GetMany<StartUpData>());
    }

    /// <summary>A session that finds its line again takes nothing from the player.</summary>
    [Fact]
    public void Player_IsToldThatTheLineIsBroken_AsLongAsItIs()
    {
        game.WaitForThreads(() => isHome);
        // The line is closed before the session breaks, or the session could find it again before
        // the notice is seen.
        server.SetReachable(false);
        Assert.Single(server.Sessions).Misbehaviour.EndAfter(0);
        server.SwitchFeature("leagues", open: true);
        game.WaitForThreads(() => game.Texts().Contains("The connection is gone. Looking for it…"), elapsed: 0.01);

        server.SetReachable(true);
        game.WaitForThreads(() => !game.Texts().Contains("The connection is gone. Looking for it…"), elapsed: 0.01);
        // Still being home is the point: after a clean end, as in
        // Player_ComesBack_AfterTheSessionHasEnded, the player is asked to try again instead.
        Assert.True(isHome && SessionProvider.Find().Initialized);
    }

    [Fact]
    public void TwoPressesAtOnce_SignInOnce()
    {
        var screen = failToConnect();
        // No frame runs between the two calls, so the second meets the first while it is under
        // way.
        screen.SignIn();
        screen.SignIn();
        game.WaitForThreads(() => isHome);
        Assert.Single(server.Sessions);
    }

    [Fact]
    public void SignInThatBreaks_IsOfferedAgain()
    {
        var screen = failToConnect();
        game.ExpectsErrors = true;
        // The exception is none of the refusals that have a text of their own, so RunLogin has to
        // turn it into the general one instead of letting the task die silently.
        screen.StartTask(screen.RunLogin(new Login(static _ => throw new InvalidOperationException("broken"), Login.NORMAL_LOGIN)));
        waitForProblem("Something unexpected happened. Please try again.");
    }

    [Fact]
    public void SessionThatEndsWithTheLoginScene_LeadsBack()
    {
        // The login must be seen running first. Before it starts IsRunning is false as well, and
        // the next wait would be over too early.
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login && Login.IsRunning);
        game.WaitForThreads(static () => !Login.IsRunning);
        SessionProvider.Find().Terminate();
        waitForProblem("The connection to the server was lost.");
    }

    /// <summary>Puts another scene behind the screen on which the player signs in.</summary>
    private void leadTo(string scene)
    {
        // NextScene belongs to the login screen, so it can be set only once that scene is there,
        // and must be set before the login succeeds.
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login);
        game.Find<LoginUI>().NextScene = scene;
    }

    /// <summary>
    /// Lets the first attempt fail, then makes the server reachable again without starting another
    /// attempt. The caller gets a resting login screen and decides what happens next.
    /// </summary>
    private LoginUI failToConnect()
    {
        server.SetReachable(false);
        waitForProblem("The server does not answer. Please check your connection and try again.");
        server.SetReachable(true);
        return GameObjectUtil.Find<LoginUI>()!;
    }

    private void waitForProblem(string text) => game.WaitForThreads(() => game.Texts().Contains(text), what: text);
}
