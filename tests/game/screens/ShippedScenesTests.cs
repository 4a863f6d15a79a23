using vantrel.navigation;

namespace vantrel.tests;

/// <summary>Whoever works on a screen opens it as the player of a test account.</summary>
public sealed class ShippedScenesTests
{
    /// <summary>
    /// All but those over which every player comes to the others, what only lies above a match or shows on phones, and a tournament, which
    /// shows the player's own run.
    /// </summary>
    public static TheoryData<string> Scenes =>
    [
        .. Directory.EnumerateFiles(Path.Combine(Repository.Content, "scenes"), "*.xml")
            .Select(static file => Path.GetFileNameWithoutExtension(file))
            .Except(
                [nameof(VtrScenes.BundleLoader), nameof(VtrScenes.Main), nameof(VtrScenes.Login), "Sidedeck", "Playmat_phone", nameof(VtrScenes.Tournaments)])
            .Order(StringComparer.Ordinal),
    ];

    [Theory]
    [MemberData(nameof(Scenes))]
    public void Scene_OpensForAPlayerWhoIsSignedIn(string scene)
    {
        using var game = new SignedInGame(scene == nameof(VtrScenes.Playmat) ? "match-begins" : "returning-player", scene);
        game.RunFrames(30);

        // Whatever a screen lacks leads players back to where they can go on.
        Assert.Equal(scene, game.Engine.Scenes.Current.Name);
    }
}
