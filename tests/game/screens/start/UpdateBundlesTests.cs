/*
 * Runs the whole way from the download scene into the game against a host with small packed
 * bundles, and checks that content is fetched at sign-in and again when it changes during play.
 * The waits name each scene in turn, so a skipped download screen fails the test even if the
 * player arrives. Both tests end by checking that the session and the event system have outlived
 * the changes of scene.
 */
using vantrel.content;
using vantrel.navigation;
using vantrel.options;
using vantrel.server;
using vrk.core.commands;
using vrk.core.services;
using vrk.engine.sound;
using vrk.engine.ui;

namespace vantrel.tests.start;

public sealed class UpdateBundlesTests
{
    /// <summary>In seconds. Frames are quick here, and the game gives a download up that brings nothing for ten seconds of its time.</summary>
    private const double step = 0.001;

    /// <summary>What is too much to wait for before the sign-in comes right after it.</summary>
    [Fact]
    public void Player_GetsTheRestOfTheContent_OnTheWayIn()
    {
        using var server = LocalServer.Start(new LocalServerSettings { HostFolder = EmptyHost.Pack("one") });
        using var game = new HeadlessGame(Repository.Content);
        game.Connect(server);
        game.Engine.Scenes.Load(nameof(VtrScenes.BundleLoader));
        // At 0.001 seconds a frame, ten seconds of game time take 10,000 frames, which leaves the
        // real download time to finish.
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DynamicContentScene, step);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, step);
        game.RunFrames(5);
        Assert.True(SessionProvider.Find().Initialized && EventSystem.Current.Exists());
    }

    [Fact]
    public void ContentThatWasPackedAnew_IsFetchedOnTheWayToAnotherScreen()
    {
        var host = CommonFolder.For("changing host");
        EmptyHost.Pack("one other", "<Template/>", host);
        using var server = LocalServer.Start(new LocalServerSettings { HostFolder = host });
        using var game = new HeadlessGame(Repository.Content);
        game.Connect(server);
        game.Engine.Scenes.Load(nameof(VtrScenes.BundleLoader));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, step);
        game.RunFrames(5);
        var before = downloaded();

        // The same bundle is packed into the same folder with other content. The server then has
        // to read it and the client has to hear of it before the transition starts, or there would
        // be nothing to fetch on the way.
        EmptyHost.Pack("one other", """<Template size="2 2"/>""", host);
        server.ReadContent();
        game.WaitForThreads(static () => Finder.FindOrThrow<DynamicContentProvider>().HasPendingUpdates);
        CommandUtil.Execute(new SceneTransition(VtrScenes.Collection));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DynamicContentScene, step);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Collection, step);
        game.RunFrames(5);
        Assert.True(SessionProvider.Find().Initialized && EventSystem.Current.Exists());
        // The menu music has to be playing after the detour through the download screen.
        Assert.Contains(SoundController.Current!.Playing, static sound => sound.Item.Name == "music/menu");
        Assert.NotEqual(before, downloaded());

        // The bar knows the keys that lead to the options.
        game.Input.Press(Key.Escape);
        game.WaitForThreads(() => game.All<GameplayPreferences>().Count > 0);
        Assert.Empty(server.Faults());

        // Gives the one cache folder of the bundle. Its path changes with the content, and Single
        // also fails if the folder of the former version is still there.
        string downloaded() => Assert.Single(Directory.EnumerateDirectories(Path.Combine(game.Host.DataFolder, "bundleCache"), "every_one_*"));
    }
}
