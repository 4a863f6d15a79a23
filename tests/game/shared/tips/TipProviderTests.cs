using vantrel.navigation;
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
        game.WaitForThreads(() => tips.IsNews(tip));
    }

    /// <summary>Players can leave the screen before they have read it.</summary>
    [Fact]
    public void TipThatWasntRead_CanBeShownAgain()
    {
        using var game = new SignedInGame("returning-player");
        var tip = Finder.FindOrThrow<TipProvider>().TipDataCollection.First(static tip => tip.Content.DisplayType != "automatic");
        var display = Finder.FindOrThrow<ITipDisplay>();

        display.Pop(tip);
        display.Pop(tip);
        game.Settle();

        Assert.Equal(2, game.Texts().Count(text => text == L.LT(tip.Content.Body)));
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
        game.WaitForThreads(() => Finder.FindOrThrow<TransitionMutex>().Transitioning);
        display.Pop(tips[1]);
        game.WaitForThreads(() => leave.Completed);
        game.Settle();

        Assert.Equal([L.LT(tips[1].Content.Body)], shown());
    }
}
