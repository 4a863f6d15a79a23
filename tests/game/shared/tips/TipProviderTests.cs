/*
 * Shows and dismisses tips in a complete, signed-in game and looks for their text on the screen.
 * TipProvider holds the tips and knows which are still news, ITipDisplay puts one up, and the
 * tests compare the localized body of a tip with the texts that can be seen. Much of this happens
 * over several frames or on other threads, so the tests settle the game or wait for a condition
 * before they look.
 */
using vantrel.navigation;
using vantrel.preferences;
using vantrel.tips;

namespace vantrel.tests.tips;

public sealed class TipProviderTests
{
    [Fact]
    public void TipThatThePlayerHasPutAway_ComesBackOnlyWhenTheyAskForAll()
    {
        using var game = new SignedInGame("returning-player");
        var tips = Finder.FindOrThrow<TipProvider>();
        var tip = tips.TipDataCollection.First(tips.IsNews);

        tips.Dismiss(tip, doNotShowAgain: true);
        Assert.False(tips.IsNews(tip));

        tips.ClearDismissed();
        // Waited for rather than asserted, as the tip needn't be news again at the moment when
        // ClearDismissed returns.
        game.WaitForThreads(() => tips.IsNews(tip), HeadlessGame.FrameTime);
    }

    /// <summary>Two in one place would cover what they speak of.</summary>
    [Fact]
    public void TipThatGivesWayToTheNext_CanBeShownAgain()
    {
        using var game = new SignedInGame("returning-player");
        var tips = Finder.FindOrThrow<TipProvider>().TipDataCollection.Where(static tip => tip is { Flavors: [], Content.Title: not "" }).ToArray();
        var display = Finder.FindOrThrow<ITipDisplay>();

        // The first tip comes up twice. Its second turn shows that giving way to another doesn't
        // count as having been put away.
        foreach (var tip in new[] { tips[0], tips[1], tips[0] })
        {
            display.Pop(tip);
            game.Settle();
            // Looks for the bodies of all candidates, not just this one, so a tip left over from
            // the turn before would make the list too long.
            Assert.Equal([L.LT(tip.Content.Body)], tips.Select(static one => L.LT(one.Content.Body)).Where(game.Texts().Contains));
        }
    }

    /// <summary>A tip that comes while the player is on their way is about the screen to which they go.</summary>
    [Fact]
    public void Tip_StaysOnItsScreen()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        var tips = Finder.FindOrThrow<TipProvider>().TipDataCollection.Where(static tip => tip.Content.DisplayType != "automatic").Take(2).ToArray();
        var display = Finder.FindOrThrow<ITipDisplay>();
        string[] shown() => [.. tips.Select(static tip => L.LT(tip.Content.Body)).Where(game.Texts().Contains)];

        display.Pop(tips[0]);
        game.Settle();
        var leave = new SceneTransition(VtrScenes.Store);
        CommandUtil.Execute(leave);
        // The second tip has to come while the transition is running: earlier it would belong to
        // the old screen, later the test would say nothing about players on their way.
        game.WaitForThreads(() => Finder.FindOrThrow<TransitionMutex>().Transitioning);
        display.Pop(tips[1]);
        game.WaitForThreads(() => leave.Completed);
        game.Settle();

        // The tip of the old screen is gone, while the one that came during the transition has
        // lived through it.
        Assert.Equal([L.LT(tips[1].Content.Body)], shown());
    }

    /// <summary>Keys and gamepads have no other way to it. The next "back" leads away as always.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(GamepadButton.East)]
    public void Back_ClosesATip_BeforeAllElse(GamepadButton? button)
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Store));
        Prefs.Instance.EnableGamepadSupport.Set(true);
        game.Input.Press(GamepadButton.Down);
        var (tips, tip) = (Finder.FindOrThrow<TipProvider>(), Finder.FindOrThrow<TipProvider>().TipDataCollection.First(static tip => tip.Flavors.Count > 0));
        Finder.FindOrThrow<ITipDisplay>().Pop(tip);
        game.Settle();
        goBack();
        Assert.DoesNotContain(L.LT(tip.Content.Body), game.Texts());
        // The first "back" is used up by the tip: it is no longer news, and the scene is still the
        // store.
        Assert.Equal((false, VtrScenes.Store), (tips.IsNews(tip), VtrScenesUtil.GetCurrentVtrScene()));

        goBack();
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing);

        void goBack()
        {
            // Null stands for the keyboard, where Escape is the way back.
            if (button is { } pressed)
            {
                game.Input.Press(pressed);
            }
            else
            {
                game.Input.Press(Key.Escape);
            }

            game.Settle();
        }
    }
}
