using vantrel.cards;
using vantrel.navigation;
using vantrel.runs;
using vantrel.runs.draft;
using vrk.engine.ui;

namespace vantrel.tests.runs;

/// <summary>Runs whose decks the player puts together on the way.</summary>
public sealed class PickedRunsTests
{
    [Fact]
    public void WhoeverHasForgedADeck_MeetsTheFirstOpponentWithIt()
    {
        using var game = new SignedInGame("forge-midway", nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Forge"));
        wait(game, VtrScenes.Draft);
        take(game, "Cards", () => game.Texts().Contains("Pick 30 of 30"));
        take(game, "Cards", static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Events);
        Assert.Contains("0 wins, 0 losses", game.Texts());

        var player = new RestlessPlayer(game, seed: 1);

        while (player.Matches == 0 || VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Events)
        {
            player.RunFrame();
        }

        game.Settle();
        Assert.Contains("1 win, 0 losses", game.Texts());
    }

    [Fact]
    public void EachWinInTheCrucible_HasAPackJoinTheDeck()
    {
        using var game = new SignedInGame("crucible-pack", nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Crucible"));
        wait(game, VtrScenes.CrucibleDraft);
        var run = GameModeProvider.Find().GetStateForMode(GameModes.Crucible)!;
        var size = sizeOf(run);
        take(game, "Take", static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Events);
        Assert.True(sizeOf(run) > size);

        var player = new RestlessPlayer(game, seed: 1);

        while (player.Matches == 0 || VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Events)
        {
            player.RunFrame();
        }

        game.Settle();
        Assert.Contains("Choose a pack", game.Texts());
    }

    [Fact]
    public void LastPickOfADraft_LeadsToItsDeck_AndThatToItsFirstOpponent()
    {
        using var game = new SignedInGame("draft-last-pick", nameof(VtrScenes.Draft));
        game.WaitForThreads(() => game.All<Button>("Cards").Exists(static button => button.ActiveAndEnabled), HeadlessGame.FrameTime);
        game.RunFrames(60);
        take(game, "Cards", static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder);
        game.Input.Click(game.Find<Button>("illegal"));
        wait(game, VtrScenes.Events);
        Assert.Contains("0 wins, 0 losses", game.Texts());
    }

    /// <summary>Nobody waits for a pack that will never come.</summary>
    [Fact]
    public void RunThatEndsElsewhere_LeadsHome()
    {
        using var game = new SignedInGame("forge-midway", nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Forge"));
        wait(game, VtrScenes.Draft);
        game.Settle();
        var run = (DraftEvent)GameModeProvider.Find().GetStateForMode(GameModes.Forge)!;
        SessionProvider.Find().Write(new ResignDraft(run.DraftId!));
        wait(game, VtrScenes.Landing);
    }

    private static int sizeOf(EventState run) => run.AvatarData.PlayerDeck!.ToSerializableDeck().Piles["GeneralPile"].Length;

    private static void wait(SignedInGame game, VtrScenes scene)
    {
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, HeadlessGame.FrameTime);
        game.Settle();
    }

    /// <summary>Presses one of what is offered, and waits for what follows.</summary>
    private static void take(SignedInGame game, string name, Func<bool> isDone)
    {
        game.Input.Click(game.All<Button>(name).First(static button => button.ActiveAndEnabled));
        game.WaitForThreads(isDone, HeadlessGame.FrameTime);
        game.Settle();
    }
}
