using vantrel.navigation;
using vantrel.runs.crucible;
using vantrel.store.stall;
using vantrel.store.wallet;
using vrk.engine.ui;

namespace vantrel.tests.navigation;

/// <summary>The server closes something while the player is about to begin with it, and their client hasn't heard of it yet.</summary>
public sealed class ClosedMeanwhileTests
{
    [Theory]
    [InlineData("storefeature", VtrScenes.Store, "gold")]
    [InlineData("forgefeature", VtrScenes.Landing, "ByGold")]
    [InlineData("cruciblefeature", VtrScenes.Landing, "Begin")]
    public void WhoeverIsRefused_ReadsWhy_AndHasPaidNothing(string feature, VtrScenes screen, string last)
    {
        using var game = new SignedInGame(screen == VtrScenes.Store ? "market-day" : "returning-player", $"{screen}");

        if (screen == VtrScenes.Store)
        {
            game.Input.Click(game.All<StallItem>()[1].Object.GetComponentInChildren<Button>()!);
        }
        else if (last == "Begin")
        {
            CommandUtil.Execute(new CrucibleBuyinCommand());
        }
        else
        {
            game.Input.Click(game.Find<Button>("Forge"));
        }

        game.WaitForThreads(() => game.All<Button>(last).Exists(static button => button.IsInteractable()), HeadlessGame.FrameTime);
        game.Settle();
        game.Server.SwitchFeature(feature, open: false);
        Assert.Single(game.Server.Sessions).Tell("FeatureIsOpen", $$"""{"Feature": {"FeatureName": "{{feature}}"}, "Platform": "Desktop"}""");
        var gold = WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue();
        game.Input.Click(game.Find<Button>(last));
        game.WaitForThreads(() => game.Texts().Any(static text => text.Contains("Closed at the moment", StringComparison.Ordinal)), HeadlessGame.FrameTime);
        Assert.Equal(gold, WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue());
    }
}
