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
}
