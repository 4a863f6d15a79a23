/*
 * Drives a signed-in game into the deck builder with unsaved changes, opens the referral prompt
 * over it and claims the prize, then checks that the question about the deck comes before any
 * change of scene. The red answer keeps the player at the deck, which stays unsaved, and the green
 * one leads on to the rewards.
 */
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.social.referral;
using vrk.core.decks;
using vrk.engine.ui;

namespace vantrel.tests.social;

public sealed class PrizesForFriendsTests
{
    [Theory]
    [InlineData("RedButton", VtrScenes.DeckBuilder)]
    [InlineData("GreenButton", VtrScenes.Rewards)]
    public void WhoeverTakesThem_IsAskedForTheirChangedDeckFirst(string answer, VtrScenes next)
    {
        using var game = new SignedInGame("friends-came", nameof(VtrScenes.Landing));
        CommandUtil.Execute(new EditDeck(
            new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), ""), hasUnsavedChanges: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder);
        game.Settle();
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new ReferAFriendPrompt("")));
        game.Settle();
        game.Input.Click(game.Find<Button>("Claim"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Save your deck?"), HeadlessGame.FrameTime);
        game.Settle();
        // Of several buttons with this name, the last one found is pressed.
        game.Input.Click(game.All<Button>(answer)[^1]);
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == next, HeadlessGame.FrameTime);
        game.Settle();
        Assert.Equal(next, VtrScenesUtil.GetCurrentVtrScene());
        // For the rewards the left side already holds, so the edit scene is looked up only where
        // the player has stayed in it.
        Assert.True(next == VtrScenes.Rewards || Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<OpenDeck>().UnsavedChanges);
    }
}
