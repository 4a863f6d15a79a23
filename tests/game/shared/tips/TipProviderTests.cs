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
}
