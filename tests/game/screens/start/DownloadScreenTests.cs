/*
 * Loads the download scene of a headless game against a local server and checks how it deals with
 * a short or full disk, a refused download and a player who comes back from a later screen. Each
 * test gets its own server and game from the field initializers, and the constructor joins them
 * before a scene is loaded. The tests then press keys or buttons and poll through waitFor and isAt
 * until a text or a scene has come.
 */
using vantrel.bundles;
using vantrel.context;
using vantrel.login;
using vantrel.navigation;
using vantrel.server;
using vantrel.start;
using vrk.core.loader;
using vrk.engine.ui;

namespace vantrel.tests.start;

public sealed class DownloadScreenTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new LocalServerSettings { HostFolder = Repository.PackedContent });
    private readonly HeadlessGame game = new(Repository.Content);

    public DownloadScreenTests()
    {
        game.Connect(server);
        game.Engine.Resources.Sources = [new ShippedContent(Repository.Content, Repository.PackedContent)];
    }

    public void Dispose()
    {
        // The game goes first, as it is still connected to the server.
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void FullDisk_IsNamedBeforeTheDownload()
    {
        // Too little for the download, so the screen refuses at once. The same screen must go on
        // to the login after Return, once the limit is taken away.
        game.Host.FreeSpace = 900_000;
        game.Engine.Scenes.Load("BundleLoader");
        waitFor("There is not enough space on this device. Please make some room and try again.");

        game.Host.FreeSpace = null;
        game.Input.Press(Key.Return);
        game.WaitForThreads(isAt(VtrScenes.Login));
    }

    [Theory]
    [InlineData(Key.Return, false)]
    [InlineData(Key.Escape, true)]
    public void Player_DecidesWhetherTheDownloadMayFillTheDisk(Key key, bool leaves)
    {
        // Enough for the download but with little to spare, so the player is asked instead of
        // refused: Return goes on to the login, Escape ends the game.
        game.Host.FreeSpace = 50_000_000;
        game.Engine.Scenes.Load("BundleLoader");
        waitFor("After the download there will be little space left on this device.");

        game.Input.Press(key);
        game.WaitForThreads(leaves ? () => game.Engine.Quit.IsAgreed : isAt(VtrScenes.Login));
    }

    [Fact]
    public void WithoutItsContent_TheGameCanBeLeft()
    {
        game.Host.FreeSpace = 900_000;
        game.Engine.Scenes.Load("BundleLoader");
        waitFor("There is not enough space on this device. Please make some room and try again.");
        game.Input.Click(game.Find<Button>("quit"));
        game.WaitForThreads(() => game.Engine.Quit.IsAgreed);
    }

    [Fact]
    public void RefusedDownload_IsTriedAgain_OnceForTwoPresses()
    {
        game.ExpectsErrors = true;
        server.Web.Refusal = "closed";
        game.Engine.Scenes.Load("BundleLoader");
        waitFor("Some files could not be downloaded. Please try again.");

        var screen = game.Find<DownloadScreen>();
        screen.Retry();
        screen.Retry();
        waitFor("Some files could not be downloaded. Please try again.");
        // One warning comes from the first attempt and one from both calls of Retry together. A
        // third would mean that the second press had begun a download of its own.
        Assert.Equal(2, game.Log.Count(static entry => entry.StartsWith("Warning: Bundles preload failed", StringComparison.Ordinal)));

        server.Web.Stop();
        game.Input.Press(Key.Return);
        game.WaitForThreads(isAt(VtrScenes.Login));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PlayerWhoIsSignedIn_ComesBackWithMoreContent(bool mayHaveChanged)
    {
        game.Engine.Scenes.Load("BundleLoader");
        game.WaitForThreads(isAt(VtrScenes.Login));
        game.Find<LoginUI>().NextScene = "Collection";
        game.WaitForThreads(() => game.Engine.Scenes.Current.Name == "Collection");

        game.Engine.Scenes.Load(VtrScenesUtil.GetSceneNameForVtrScene(VtrScenes.DynamicContentScene));
        game.WaitForThreads(isAt(VtrScenes.DynamicContentScene));
        // The screen finds its task in this context object: the category, whether the manifest may
        // have changed, and the action that leads back. It has to take the object away when it is
        // done, or the check for a leftover context below fails.
        ContextObjectUtil.CreateContextObject(BundleCategoryData.Context).Add(
            new BundleCategoryData(""),
            new NewManifestRequiredData(mayHaveChanged),
            new PreviousSceneData(new AtomicAction(static () => Loader.LoadSceneAsync("Collection", LoadMode.Single))));
        game.WaitForThreads(() => game.Engine.Scenes.Current.Name == "Collection");
        Assert.False(ContextObjectUtil.HasContextObject(BundleCategoryData.Context));
        Assert.Empty(server.Faults());
    }

    /// <summary>
    /// Returns a condition instead of an answer, so that the scene is looked up anew at each poll.
    /// </summary>
    private static Func<bool> isAt(VtrScenes scene) => () => VtrScenesUtil.GetCurrentVtrScene() == scene;

    private void waitFor(string text) => game.WaitForThreads(() => game.Texts().Contains(text), what: text);
}
