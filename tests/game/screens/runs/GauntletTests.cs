using vantrel.cards;
using vantrel.leagues;
using vantrel.navigation;
using vantrel.rewards;
using vantrel.runs;
using vantrel.store.wallet;
using vrk.engine.ui;

namespace vantrel.tests.runs;

public sealed class GauntletTests
{
    [Fact]
    public void WhoeverBeatsTheLastOpponent_OpensADiamondChest_AndCanBeginAnew()
    {
        using var game = new SignedInGame("gauntlet-boss", nameof(VtrScenes.Events));
        var player = new RestlessPlayer(game, seed: 1);
        var gold = WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue();
        Assert.Contains("7 wins, 0 losses", game.Texts());

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing)
        {
            player.RunFrame();
        }

        Assert.Equal(1, player.Matches);
        Assert.Equal(EventState.EventStatus.Initial, GameModeProvider.Find().GetStateForMode(GameModes.Gauntlet)!.State);
        Assert.Equal(1, Finder.FindOrThrow<PveStarsProvider>().CurrentGauntletScore());
        Assert.Empty(AvailableRewards.Get());
        Assert.True(WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue() >= gold + 100);
        game.Settle();
        game.Input.Click(game.Find<Button>("Gauntlet"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Choose a deck"), HeadlessGame.FrameTime);
    }

    [Fact]
    public void WhoeverGivesUp_GetsWhatTheirWinsHaveBrought()
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events));
        game.Input.Click(game.Find<Button>("GiveUp"));
        game.WaitForThreads(() => game.Texts("Prompts").Any(static text => text.Contains("a silver chest", StringComparison.Ordinal)), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Rewards, HeadlessGame.FrameTime);
        Assert.Equal(EventState.EventStatus.Initial, GameModeProvider.Find().GetStateForMode(GameModes.Gauntlet)!.State);
    }
}
