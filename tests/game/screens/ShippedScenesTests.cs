using vantrel.navigation;
using vrk.engine.drawing;

namespace vantrel.tests;

/// <summary>Whoever works on a screen opens it as the player of a test account.</summary>
public sealed class ShippedScenesTests
{
    /// <summary>All but those over which every player comes to the others.</summary>
    public static TheoryData<string> Scenes =>
    [
        .. Directory.EnumerateFiles(Path.Combine(Repository.Content, "scenes"), "*.xml")
            .Select(static file => Path.GetFileNameWithoutExtension(file))
            .Except([nameof(VtrScenes.BundleLoader), nameof(VtrScenes.Main), nameof(VtrScenes.Login)])
            .Order(StringComparer.Ordinal),
    ];

    [Theory]
    [MemberData(nameof(Scenes))]
    public void Scene_OpensForAPlayerWhoIsSignedIn(string scene)
    {
        using var game = new SignedInGame(scene == nameof(VtrScenes.Playmat) ? "match-begins" : "returning-player", scene);
        game.RunFrames(30);

        Assert.NotEmpty(game.All<Canvas>());
    }
}
