using vantrel.bundles;
using vantrel.collection;
using vantrel.login;
using vantrel.navigation;
using vantrel.server;
using vrk.core.bundles;
using vrk.core.networking;
using vrk.core.services;
using vrk.core.util;
using vrk.core.zarnServer;
using vrk.engine.content;
using vrk.engine.drawing;
using vrk.testing;

namespace vantrel.tests.login;

/// <summary>The way from the first scene to the cards, over the real line.</summary>
public sealed class StartTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { ContentFolder = Repository.PackedContent });
    private readonly HeadlessGame game = new(Repository.Content);

    public StartTests()
    {
        game.Host.Options["gatewayPort"] = $"{server.GatewayPort}";

        foreach (var service in (string[])["platformAuthURL", "AssetURL", "AssetVersionURL"])
        {
            game.Host.Options[service] = server.WebAddress;
        }

        LocalAuthority.Trust(server.Authority);
        game.Engine.Resources.Sources = [new ShippedContent(Repository.Content, Repository.PackedContent)];
        game.Engine.Scenes.Load("BundleLoader");
    }

    private static bool showsCards => GameObjectUtil.Find<CardBrowser>() is var browser && browser.Exists() && browser.Count > 100;

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Player_ComesIn_OnceTheServerIsThere()
    {
        server.SetReachable(false);
        waitForProblem("The server does not answer. Please check your connection and try again.");

        game.Input.Press(Key.Return);
        waitForProblem("The server does not answer. Please check your connection and try again.");

        server.SetReachable(true);
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => showsCards);
        Assert.Empty(server.Complaints);
        Assert.Equal(VtrBundlesUtil.RecommendedLRUCacheSize, Finder.FindOrThrow<BundleManager>().LRUBundleCache.Capacity);
    }

    [Theory]
    [InlineData("login.serversFull", "The servers are full. Please try again in a few minutes.")]
    [InlineData("com.brenholtcraft.connection.service.ClientVersionNoMatch", "There is a new version of the game. Please get it and come back.")]
    public void Player_ReadsWhyTheGatewayRefuses(string reason, string text)
    {
        server.Gateway.Refusal = reason;
        waitForProblem(text);
    }

    [Fact]
    public void Player_CanTryAgain_IfTheNextScreenCannotBeHad()
    {
        game.ExpectsErrors = true;
        leadTo("gone");

        for (var i = 0; i < 2; i++)
        {
            waitForProblem("Some files could not be downloaded. Please try again.");
            game.Input.Press(Key.Return);
            Assert.Equal("", GameObjectUtil.Find<LoginUI>()!.Problem);
        }
    }

    /// <summary>Without a line neither the server nor the next screen can be had. One more attempt brings both.</summary>
    [Fact]
    public void Player_ComesIn_AtTheFirstAttemptThatCanSucceed()
    {
        game.ExpectsErrors = true;
        server.SetReachable(false);
        var scenes = leadTo("later");
        waitForProblem("The server does not answer. Please check your connection and try again.");

        File.WriteAllText(Path.Combine(scenes, "later.xml"), "<Scene/>");
        game.Engine.Resources.Sources = [.. game.Engine.Resources.Sources];
        server.SetReachable(true);
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Engine.Scenes.Current.Name == "later");
    }

    [Fact]
    public void Player_ComesBack_AfterTheSessionHasEnded()
    {
        for (var i = 0; i < 2; i++)
        {
            game.WaitForThreads(() => showsCards);
            Assert.Single(server.Sessions).Misbehaviour.EndAfter(0, cleanly: true);
            server.SwitchFeature("leagues", open: i == 0);
            waitForProblem("The connection to the server was lost.");
            game.Input.Press(Key.Return);
        }

        game.WaitForThreads(() => showsCards);
        Assert.Empty(server.Complaints);
    }

    /// <summary>A session that finds its line again takes nothing from the player.</summary>
    [Fact]
    public void Player_IsToldThatTheLineIsBroken_AsLongAsItIs()
    {
        game.WaitForThreads(() => showsCards);
        server.SetReachable(false);
        Assert.Single(server.Sessions).Misbehaviour.EndAfter(0);
        server.SwitchFeature("leagues", open: true);
        game.WaitForThreads(() => shows("The connection is gone. Looking for it…"), elapsed: 0.01);

        server.SetReachable(true);
        game.WaitForThreads(() => !shows("The connection is gone. Looking for it…"), elapsed: 0.01);
        Assert.True(showsCards && SessionProvider.Find().Initialized);
    }

    [Fact]
    public void TwoPressesAtOnce_SignInOnce()
    {
        var screen = failToConnect();
        screen.SignIn();
        screen.SignIn();
        game.WaitForThreads(() => showsCards);
        Assert.Single(server.Sessions);
    }

    [Fact]
    public void SignInThatBreaks_IsOfferedAgain()
    {
        var screen = failToConnect();
        game.ExpectsErrors = true;
        screen.StartTask(screen.RunLogin(new Login(static _ => throw new InvalidOperationException("broken"), Login.NORMAL_LOGIN)));
        waitForProblem("The connection was lost while your cards were loading. Please sign in again.");
    }

    [Fact]
    public void SessionThatEndsWithTheLoginScene_LeadsBack()
    {
        game.ExpectsErrors = true;
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login && SessionProvider.Find().Initialized);
        SessionProvider.Find().AddListener<SessionProvider.Disconnected>(showCards);
        SessionProvider.Find().Terminate();
        waitForProblem("The connection to the server was lost.");
    }

    private bool shows(string text)
    {
        var texts = new List<Text>();
        game.Engine.Scenes.AllRoots().ForEach(root => root.GetComponentsInChildren(texts));
        return texts.Exists(shown => shown.ActiveAndEnabled && shown.Value == text);
    }

    private void showCards() => game.Engine.Scenes.Load("cards");

    /// <summary>Puts another scene behind the screen on which the player signs in.</summary>
    /// <returns>The folder in which that scene is looked for.</returns>
    private string leadTo(string scene)
    {
        var folder = Path.Combine(game.Host.DataFolder, "changed");
        var scenes = Directory.CreateDirectory(Path.Combine(folder, "scenes")).FullName;
        var login = File.ReadAllText(Path.Combine(Repository.Content, "scenes", "Login.xml"));
        File.WriteAllText(Path.Combine(scenes, "Login.xml"), login.Replace("nextScene=\"cards\"", $"nextScene=\"{scene}\""));
        game.Engine.Resources.Sources = game.Engine.Resources.Sources.Insert(0, new FolderSource(folder));
        return scenes;
    }

    private LoginUI failToConnect()
    {
        server.SetReachable(false);
        waitForProblem("The server does not answer. Please check your connection and try again.");
        server.SetReachable(true);
        return GameObjectUtil.Find<LoginUI>()!;
    }

    private void waitForProblem(string text) =>
        game.WaitForThreads(() => GameObjectUtil.Find<LoginUI>() is var screen && screen.Exists() && screen.Problem == text, what: text);
}
