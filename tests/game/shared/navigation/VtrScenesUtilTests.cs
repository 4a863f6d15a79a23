/*
 * Checks the translation between screens and scene names in both directions, for each kind of
 * device and for demo mode. The device is a host option and demo mode a switch, and both are set
 * before the lookup.
 */
using vantrel.demoMode;
using vantrel.navigation;

namespace vantrel.tests.navigation;

public sealed class VtrScenesUtilTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Only the phone has scenes of its own, and only for some screens: Playmat becomes
    /// Playmat_phone, while Landing stays as it is.
    /// </summary>
    [Theory]
    [InlineData("Desktop", VtrScenes.Playmat, "Playmat")]
    [InlineData("Tablet", VtrScenes.Playmat, "Playmat")]
    [InlineData("Phone", VtrScenes.Playmat, "Playmat_phone")]
    [InlineData("Phone", VtrScenes.Landing, "Landing")]
    public void EachScreen_HasASceneForTheDevice_WhichNamesTheScreen(string device, VtrScenes screen, string scene)
    {
        game.Host.Options["device"] = device;

        Assert.Equal(scene, VtrScenesUtil.GetSceneNameForVtrScene(screen));
        Assert.Equal(screen, VtrScenesUtil.GetVtrSceneBySceneName(scene));
    }

    /// <summary>
    /// Two scene names may lead to one screen. Landing_phone leads to none, since a suffix counts
    /// only where the screen has a phone scene.
    /// </summary>
    [Theory]
    [InlineData("PackOpeningV2", VtrScenes.PackOpening)]
    [InlineData("PackOpening_phone", VtrScenes.PackOpening)]
    [InlineData("Landing_phone", VtrScenes.NONE)]
    [InlineData("gallery", VtrScenes.NONE)]
    public void OtherScenes_AreNoScreen(string scene, VtrScenes screen) =>
        Assert.Equal(screen, VtrScenesUtil.GetVtrSceneBySceneName(scene));

    [Fact]
    public void Visitors_LandOnAScreenOfTheirOwn()
    {
        DemoMode.Activated = true;

        Assert.Equal("DemoLanding", VtrScenesUtil.GetSceneNameForVtrScene(VtrScenes.Landing));
        // The way back changes too: in demo mode even the ordinary Landing scene counts as
        // DemoLanding.
        Assert.Equal(VtrScenes.DemoLanding, VtrScenesUtil.GetVtrSceneBySceneName("Landing"));
    }
}
