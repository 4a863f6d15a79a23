using vantrel.navigation;
using vantrel.server;
using vrk.engine.ui;

namespace vantrel.tests.start;

public sealed class UpdateBundlesTests
{
    /// <summary>What is too much to wait for before the sign-in comes right after it.</summary>
    [Fact]
    public void Player_GetsTheRestOfTheContent_OnTheWayIn()
    {
        using var server = LocalServer.Start(new LocalServerSettings { HostFolder = EmptyHost.Pack("one") });
        using var game = new HeadlessGame(Repository.Content);
        game.Connect(server);
        game.Engine.Scenes.Load(nameof(VtrScenes.BundleLoader));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DynamicContentScene, elapsed: 0.01);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, elapsed: 0.01);
        game.RunFrames(5);
        Assert.True(SessionProvider.Find().Initialized && EventSystem.Current.Exists());
    }
}
