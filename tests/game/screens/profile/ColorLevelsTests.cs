using vantrel.navigation;

namespace vantrel.tests.profile;

public sealed class ColorLevelsTests
{
    /// <summary>The second level of each colour brings its totem, but one of them was the player's first.</summary>
    [Fact]
    public void NobodyIsPromisedTheTotemThatTheyHave()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Profile));
        game.WaitForThreads(() => game.Texts().Contains("50 gold"));
        Assert.Equal(4, game.Texts().Count(static text => text == "A totem"));
    }
}
