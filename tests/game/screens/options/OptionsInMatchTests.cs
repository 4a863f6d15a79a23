using vantrel.navigation;
using vantrel.options;
using vrk.engine.ui;

namespace vantrel.tests.options;

public sealed class OptionsInMatchTests
{
    [Fact]
    public void WhoeverHasNoKeys_ComesToTheOptionsDuringAMatch()
    {
        using var game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat));
        game.Input.Touch(game.Input.PointOf(game.Find<Button>("Options")));
        game.WaitForThreads(() => game.All<GameplayPreferences>().Count > 0, HeadlessGame.FrameTime);
    }
}
