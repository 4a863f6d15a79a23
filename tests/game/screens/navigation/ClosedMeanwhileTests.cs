/*
 * Switches features at the server while a signed-in player is in the game, and checks what the
 * player is told and what they can still do. Each test starts its own SignedInGame, goes to a
 * screen, calls SwitchFeature and waits until the client shows the change, so no state is shared.
 * Where the sign-in itself has to meet a closed feature, the feature is closed first and the game
 * then opened again with Reopen. Waiting for the client's own view of a feature comes before steps
 * that depend on it.
 */
using vantrel.cards;
using vantrel.landing;
using vantrel.navigation;
using vantrel.runs.crucible;
using vantrel.store.stall;
using vantrel.store.wallet;
using vrk.engine.ui;

namespace vantrel.tests.navigation;

/// <summary>The server closes something while the player is about to begin with it, and their client hasn't heard of it yet.</summary>
public sealed class ClosedMeanwhileTests
{
    /// <summary>
    /// A case goes up to the last button before paying: in the Store it opens a stall item and ends
    /// at "gold", for the forge it presses "Forge" and ends at "ByGold", for the crucible it runs
    /// the buy-in command and ends at "Begin".
    /// </summary>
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

        // The button must be usable while the feature is still open, or the click further down
        // would test a locked button instead of a refusal.
        game.WaitForThreads(() => game.All<Button>(last).Exists(static button => button.IsInteractable()), HeadlessGame.FrameTime);
        game.Settle();
        game.Server.SwitchFeature(feature, open: false);
        // Tells the client that the feature is open just after the server has closed it, so the
        // button stays usable and the refusal has to come from the server. In this raw string
        // single braces belong to the JSON, and only the doubled ones are filled in.
        Assert.Single(game.Server.Sessions).Tell("FeatureIsOpen", $$"""{"Feature": {"FeatureName": "{{feature}}"}, "Platform": "Desktop"}""");
        // Read after the way to the button and before the click that would pay, so a difference at
        // the end can only come from that click.
        var gold = WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue();
        game.Input.Click(game.Find<Button>(last));
        game.WaitForThreads(() => game.Texts().Any(static text => text.Contains("Closed at the moment", StringComparison.Ordinal)), HeadlessGame.FrameTime);
        Assert.Equal(gold, WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue());
    }

    [Fact]
    public void WhatThePlayerLooksAt_SaysSo()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Quests"));
        game.WaitForThreads(() => game.Texts("Wins").Contains("First win"));
        game.Server.SwitchFeature("winstreakfeature", open: false);
        // The notice alone wouldn't do: the quest that was shown before has to be gone as well.
        game.WaitForThreads(() => game.Texts("Wins").Contains("Closed at the moment") && !game.Texts("Wins").Contains("First win"));
        game.Input.Press(Key.Escape);
        game.Settle();

        // As from the store, where they were for it.
        game.Server.SwitchFeature("forgefeature", open: false);
        // The command below has to meet a client that knows of the closing; without this wait it
        // could run while the forge still counts as open.
        game.WaitForThreads(static () => ScreenFeature.IsClosed(GameModes.Forge));
        CommandUtil.Execute(new GoToLanding(BuyInData.Mode.Forge));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Closed at the moment. Please try again later."));
        game.Settle();
        game.Input.Press(Key.Return);

        CommandUtil.Execute(new GoToProfile("Ranking"));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Profile), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.All<Toggle>("toExpedition")[0]);
        game.Server.SwitchFeature("rankedexpedition", open: false);
        // Nobody presses anything here: the screen has to go back to the ranked toggle by itself,
        // and the text "Expedition" has to vanish everywhere.
        game.WaitForThreads(() => game.All<Toggle>("toRanked")[0].IsOn && !game.Texts().Contains("Expedition"));
    }

    [Fact]
    public void WhoeverIsInARun_FindsIt_AndCanOnlyEndIt()
    {
        using var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Landing));
        game.Server.SwitchFeature("gauntletfeature", open: false);
        game.WaitForThreads(static () => ScreenFeature.IsClosed(GameModes.Gauntlet));
        game.Settle();
        game.Input.Click(game.Find<Button>("Gauntlet"));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Events), HeadlessGame.FrameTime);
        game.Settle();
        // Both are compared in one go, so a failure shows the two states together: playing on is
        // locked, giving up is not.
        Assert.Equal((false, true), (game.Find<Button>("Play").IsInteractable(), game.Find<Button>("GiveUp").IsInteractable()));
    }

    [Fact]
    public void WhoeverComesBackToAClosedCrucible_FindsTheirRun()
    {
        var before = new SignedInGame("crucible-pack");
        before.Server.SwitchFeature("cruciblefeature", open: false);
        using var game = before.Reopen();
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Landing), HeadlessGame.FrameTime);
        // Single also fails if two active buttons bear this name, so the click can't go to the
        // wrong one.
        game.Input.Click(game.All<Button>("Crucible").Single(static button => button.ActiveAndEnabled));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.CrucibleDraft), HeadlessGame.FrameTime);
    }

    /// <summary>Their client hasn't asked for it at the sign-in.</summary>
    [Fact]
    public void WhatOpensAfterThePlayerHasCome_IsWhole()
    {
        var before = new SignedInGame();
        before.Server.SwitchFeature("cruciblefeature", open: false);
        using var game = before.Reopen();
        var crucible = Finder.FindOrThrow<CrucibleInfoProvider>();
        // Proves that the sign-in brought no heroes, so those found later must have come through
        // the opening.
        Assert.Empty(crucible.AllHeroes);
        game.Server.SwitchFeature("cruciblefeature", open: true);
        game.WaitForThreads(() => crucible.AllHeroes.Count > 0);
    }
}
