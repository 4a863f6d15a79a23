/*
 * Opens the deck editor with unsaved changes, chooses another language in the options and saves.
 * The change must wait for the question about the deck: until that is answered, language and
 * session stay as they are.
 */
using vantrel.deckEditor;
using vantrel.deckEditor.save;
using vantrel.decks.edit;
using vantrel.navigation;
using vantrel.options;
using vantrel.prompts;
using vrk.core.decks;
using vrk.engine.ui;
using static vrk.core.localization.TextLocalization;

namespace vantrel.tests.options;

public sealed class LanguageInDeckEditorTests
{
    /// <summary>Whoever chooses another language is signed in again.</summary>
    [Fact]
    public void AnotherLanguage_DoesNotCostTheDeckThatIsBeingBuilt()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), ""), hasUnsavedChanges: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder);
        game.Settle();
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("MainOptions")));
        game.Settle();
        game.Find<DropDown>("language").Value = 3;
        // More than one screen may have a button of this name, so the last active one is taken,
        // which belongs to the options on top.
        game.Input.Click(game.All<Button>("save").Last(static button => button.ActiveAndEnabled));
        game.WaitForThreads(static () => CommandRegistry.IsRunning<ValidateDeckBuilderExit>(), HeadlessGame.FrameTime);
        game.Settle();
        // Checked while the question is still open. Had the language changed already, the player
        // would have been signed out with the deck unsaved.
        Assert.Equal(Locale.en_US, CurrentLocale);
        Assert.True(SessionProvider.Find().Initialized);

        // Return answers the question, and only then does German arrive.
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => CurrentLocale == Locale.de_DE, HeadlessGame.FrameTime);
    }
}
