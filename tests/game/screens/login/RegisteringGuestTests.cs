/*
 * Follows a signed-in guest who sends the registration form, where an unsaved deck or an account
 * under the same address can stand in the way. Each test starts its own SignedInGame as a new
 * player and calls register, which opens the form, fills it with fixed entries and sends it. What
 * differs is the state prepared before that: the deck's flag, or the account that the server
 * already has.
 */
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.login.account;
using vantrel.navigation;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.engine.ui;

namespace vantrel.tests.login;

public sealed class RegisteringGuestTests
{
    private const string address = "luna@example.com";

    /// <summary>What they build would be lost with the guest if they had an account already.</summary>
    [Fact]
    public void UnsavedDeck_IsAskedFor_BeforeTheGuestCanBecomeSomebodyElse()
    {
        using var game = new SignedInGame("new-player", nameof(VtrScenes.DeckBuilderDeckSelect), server: new() { IntroducesPlayers = true });
        game.Input.Click(game.Find<Button>("edit"));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.DeckBuilder));
        var deck = Finder.FindOrThrow<DeckEditScene>().Model;
        // Sets the flag itself instead of changing a card, as the question depends on no more than
        // that.
        deck.Composition.GetOne<OpenDeck>().UnsavedChanges = true;

        register(game);
        // Looked for without a wait: the question has to be there as soon as the click in register
        // is dealt with.
        Assert.Contains("Save your deck?", game.Texts("Prompts"));

        // Whoever stays finds the form as they left it.
        game.Input.Click(game.All<Button>("RedButton")[0]);
        // The address among the texts shows that the form is back with its entries. Staying must
        // not mark the deck as saved either, so the flag is checked after it.
        game.WaitForThreads(() => game.Texts("Prompts").Contains(address));
        Assert.True(deck.Composition.GetOne<OpenDeck>().UnsavedChanges);
    }

    /// <summary>They prove as much as whoever signs in, and hear the same if there is something against them.</summary>
    [Theory]
    [InlineData("returning-player", "Secret123", "You are signed in to the account you already had.")]
    [InlineData("returning-player", "Secret124", "There is an account with this address already.")]
    [InlineData("banned-player", "Secret123", "This account has been banned.")]
    [InlineData("locked-player", "Secret123", "This account is locked.")]
    public void WhoHasAnAccountAlready_GoesOnWithIt_UnlessTheyAreBarred(string situation, string password, string expected)
    {
        using var game = new SignedInGame("new-player", server: new() { IntroducesPlayers = true });
        // The password given here belongs to the existing account, while register types
        // "Secret123" each time. With "Secret124" the guest therefore has the wrong one, and hears
        // only that the address is taken.
        game.Server.MakeAccount(address, password, situation);
        // Noted before the form is sent, so that a refusal can be shown to leave the same guest
        // signed in.
        var guest = AccountProvider.Find().Account.AccountID;
        register(game);
        game.WaitForThreads(() => game.Texts("Prompts").Any(text => text.Contains(expected, StringComparison.Ordinal)), what: expected);

        // Only the first case changes the player: closing its notice leads to the landing scene
        // under the address. In the other three the guest stays who they were.
        if (expected.StartsWith("You are signed in", StringComparison.Ordinal))
        {
            game.Settle();
            game.Input.Press(Key.Return);
            game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, elapsed: 0.01);
            Assert.Equal(address, AccountProvider.Find().Account.Username);
        }
        else
        {
            Assert.Equal(guest, AccountProvider.Find().Account.AccountID);
        }
    }

    /// <summary>
    /// Sends the same entries each time and leaves the outcome to the caller. The text of the last
    /// entry tells that the form is open, and the frame before the click lets it take in what was
    /// written.
    /// </summary>
    private static void register(SignedInGame game)
    {
        CommandUtil.Execute(new PromptPlayerForRegistration());
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The same password again"));
        game.Settle();

        (string, string)[] entries = [("address", address), ("name", "Lunarian"), ("password", "Secret123"), ("again", "Secret123")];

        foreach (var (area, text) in entries)
        {
            game.All<RegistrationDataEntryArea>().Single(entry => entry.Object.Name == area).SetText(text);
        }

        game.RunFrame();
        game.Input.Click(game.Find<Button>("submit"));
    }
}
