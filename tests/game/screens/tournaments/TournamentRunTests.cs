using vantrel.navigation;
using vantrel.rewards;
using vantrel.store.wallet;
using vrk.engine.ui;

namespace vantrel.tests.tournaments;

public sealed class TournamentRunTests
{
    [Fact]
    public void WithTheSeventhWin_TheRunEnds_AndItsPrizesAreGiven()
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        var player = new RestlessPlayer(game, seed: 1);
        game.Input.Click(game.Find<Button>("goOn"));
        runTo(VtrScenes.Tournaments);
        game.WaitForThreads(() => game.Texts().Contains("5 wins, 2 losses"), HeadlessGame.FrameTime);
        runTo(VtrScenes.TournamentSelect);
        Assert.Equal(2, player.Matches);
        Assert.Empty(AvailableRewards.Get());
        Assert.True(WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue() > 1000);

        void runTo(VtrScenes scene)
        {
            while (VtrScenesUtil.GetCurrentVtrScene() != scene)
            {
                player.RunFrame();
            }
        }
    }

    [Fact]
    public void WhoeverEnters_PaysOnce_AndBringsADeck()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.TournamentSelect));
        game.Settle();
        game.Input.Click(game.All<Button>("Others").First(static button => button.Object.ActiveInHierarchy));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Weekend League"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.GameDeckSelect, HeadlessGame.FrameTime);
        game.Settle();
        Assert.Contains("Enter with this deck", game.Texts());
        Assert.Equal(1000, WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue());
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments, HeadlessGame.FrameTime);
        game.Settle();
        Assert.Contains("0 wins, 0 losses", game.Texts());
        Assert.Equal(500, WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue());
    }
}
