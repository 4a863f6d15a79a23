using vantrel.landing;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.switchboard;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.tests.landing;

/// <summary>Where else the home screen and the navigation bar lead.</summary>
public sealed class PlacesTests
{
    [Fact]
    public void Tournaments_AreLockedForNewPlayers_AndSayHowLong()
    {
        using var game = new SignedInGame("new-player", nameof(VtrScenes.Landing));
        game.RunUntil(() => game.All<Transform>("Tournaments").Exists(static part => part is { Name: "Lock", Object.ActiveInHierarchy: true }));
        game.RunUntil(() => game.Texts("Tournaments").Contains("Opens after 2 more ranked matches."));
    }

    [Fact]
    public void Places_AreThere_WhileTheirFeatureIsOpen()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));

        // Only new players are shown where to go on.
        Assert.False(game.Find<ClipPlayer>("Beckon").ActiveAndEnabled);

        game.Server.SwitchFeature("draftfeature", open: false);
        game.WaitForThreads(() => !game.Texts().Contains("Draft"));

        game.Server.SwitchFeature("draftfeature", open: true);
        game.WaitForThreads(() => game.Texts().Contains("Draft"));
        game.Settle();
        game.Input.Click(game.Find<Button>("Draft"));
        game.RunFrames(30);
        Assert.Equal(BuyInData.Mode.Draft, Finder.FindOrThrow<BuyInProvider>().GetMode());

        // The way into a match stays as the player left it.
        Assert.Contains("Casual match", game.Texts());
        game.Input.Press(Key.Escape);

        game.Server.SwitchFeature("draftfeature", open: false);
        game.Server.SwitchFeature("leaguefeature", open: false);
        game.WaitForThreads(() => !game.Texts().Contains("Draft"));

        // The navigation bar keeps its places, and says why one is of no use.
        var ranking = game.Find<Button>("Ranking");
        game.WaitForThreads(() => !ranking.IsInteractable());
        game.Host.Devices.MoveMouse(game.Input.PointOf(ranking));
        game.RunFrames(30);
        Assert.Contains("Closed at the moment. Please try again later.", game.Texts());

        // What the player has leads to the same place as the bag beside it.
        game.Server.SwitchFeature("storefeature", open: false);
        game.WaitForThreads(() => Array.TrueForAll(["Store", "Gold", "Gems"], way => !game.Find<Button>(way).IsInteractable()));
    }

    /// <summary>News and the collection have ways of their own, which don't know of it.</summary>
    [Theory]
    [InlineData("storefeature", VtrScenes.Store, "MainPacks")]
    [InlineData("campaignfeature", VtrScenes.CampaignSelect, null)]
    [InlineData("campaignfeature", VtrScenes.ChapterBattleSelect, null)]
    [InlineData("leaguefeature", VtrScenes.Profile, "Ranking")]
    [InlineData("gauntletfeature", VtrScenes.Landing, "Gauntlet")]
    public void LinkToWhatIsClosed_SaysSo_AndLeadsNowhere(string feature, VtrScenes screen, string? context)
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Collection));
        game.Server.SwitchFeature(feature, open: false);
        game.WaitForThreads(() => !Finder.FindOrThrow<FeatureSwitchboard>().GetStatus(feature));

        // Links stand in windows, which don't let others of their kind come on top of them.
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("")));
        game.Settle();
        CommandUtil.Execute(VtrScenesUtil.GetGoToSceneCommand(screen, context));
        game.RunUntil(() => game.Texts("Prompts").Contains("Closed at the moment. Please try again later."));
        game.Settle();
        Assert.Equal(VtrScenes.Collection, VtrScenesUtil.GetCurrentVtrScene());
    }
}
