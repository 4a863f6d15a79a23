using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.login.account;
using vantrel.navigation;
using vrk.core.archetypes;
using vrk.engine.ui;

namespace vantrel.tests.login;

public sealed class RegisteringGuestTests
{
    /// <summary>What they build would be lost with the guest if they had an account already.</summary>
    [Fact]
    public void UnsavedDeck_IsAskedFor_BeforeTheGuestCanBecomeSomebodyElse()
    {
        using var game = new SignedInGame("new-player", nameof(VtrScenes.DeckBuilderDeckSelect), isIntroduced: false);
        game.Input.Click(game.Find<Button>("edit"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder && !Finder.FindOrThrow<TransitionMutex>().Transitioning);
        var deck = Finder.FindOrThrow<DeckEditScene>().Model;
        deck.Composition.GetOne<DeckSave>().UnsavedChanges = true;

        CommandUtil.Execute(new PromptPlayerForRegistration());
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The same password again"));
        game.Settle();

        foreach (var (area, text) in (ReadOnlySpan<(string, string)>)[("address",
            "luna@example.com"), ("name", "Lunarian"), ("password", "Secret123"), ("again", "Secret123")])
        {
            game.All<RegistrationDataEntryArea>().Single(entry => entry.Object.Name == area).SetText(text);
        }

        game.RunFrame();
        game.Input.Click(game.Find<Button>("submit"));
        Assert.Contains("Save your changes?", game.Texts("Prompts"));

        // Whoever stays finds the form as they left it.
        game.Input.Click(game.All<Button>("RedButton")[^1]);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("luna@example.com"));
        Assert.True(deck.Composition.GetOne<DeckSave>().UnsavedChanges);
    }
}
