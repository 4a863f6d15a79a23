using vantrel.navigation;
using vantrel.options;
using vantrel.tips;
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

    /// <summary>And have no tips explained once more, which can't be taken back.</summary>
    [Fact]
    public void WhoeverGoesOnFromTheGlossaryByKeys_ComesToWhatClosesIt()
    {
        using var game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat));
        game.Input.Press(Key.Escape);
        game.WaitForThreads(() => game.All<GameplayPreferences>().Count > 0, HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("Glossary"));
        game.Settle();
        game.Input.GoTo(game.All<GlossaryEntry>()[0].GetComponentOrThrow<Button>());
        game.All<GlossaryEntry>().ForEach(_ => game.Input.Press(Key.DownArrow));
        Assert.True(game.Find<Button>("close").IsSelected);
    }
}
