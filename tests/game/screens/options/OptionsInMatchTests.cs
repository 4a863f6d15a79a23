/*
 * Checks the ways into and out of the options while a match is on: by touch, by keys, by signing
 * out and by choosing another language. Two tests load a scene midway through a match, and the
 * others have the server give the player a match through playAgainst. Against another player,
 * signing out or a new language first brings up a question; against the computer, signing out
 * doesn't.
 */
using vantrel.localization;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.options;
using vantrel.tips;
using vrk.core.match.selection;
using vrk.engine.drawing;
using vrk.engine.ui;
using static vrk.core.localization.TextLocalization;

namespace vantrel.tests.options;

public sealed class OptionsInMatchTests
{
    [Fact]
    public void WhoeverHasNoKeys_ComesToTheOptionsDuringAMatch()
    {
        using var game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat));
        game.Input.Touch(game.Input.PointOf(game.Find<Button>("Options")));
        game.WaitForThreads(() => game.All<GameplayPreferences>().Count > 0, HeadlessGame.FrameTime);
    }

    /// <summary>And have no tips explained once more, which can't be taken back.</summary>
    [Fact]
    public void WhoeverGoesOnFromTheGlossaryByKeys_ComesToWhatClosesIt()
    {
        using var game = new SignedInGame("match-midway", nameof(VtrScenes.Playmat));
        game.Input.Press(Key.Escape);
        game.WaitForThreads(() => game.All<GameplayPreferences>().Count > 0, HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("Glossary"));
        game.Settle();
        game.Input.GoTo(game.All<GlossaryEntry>()[0].GetComponentOrThrow<Button>());
        // Starts at the first entry and presses Down once per entry. With five entries four
        // presses reach the last, and the fifth has to leave the list for the button that closes
        // it.
        game.All<GlossaryEntry>().ForEach(_ => game.Input.Press(Key.DownArrow));
        Assert.True(game.Find<Button>("close").IsSelected);
    }

    /// <summary>Somebody else has closed the game amid it, and whoever opens that next has an account of their own.</summary>
    /// <param name="opponent">Who won't wait for long; null for the computer.</param>
    [Theory]
    [InlineData(null)]
    [InlineData("ben")]
    public void WhoeverFindsAnothersMatch_CanSignOut_AndItIsThereLater(string? opponent)
    {
        using var game = playAgainst(opponent);
        // Kept to recognize the match after signing in again, as a new one would also lead to the
        // board.
        var match = CurrentMatch.Instance!.GameID;
        signOut();

        if (opponent is not null)
        {
            // "Play on" must leave the match and the session alone, so the player can open the
            // options and sign out a second time.
            answer(game, "Play on");
            signOut();
            answer(game, "Sign out");
        }

        game.WaitForThreads(() => game.Texts().Contains("Welcome"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("guest"));
        // Signing in leads straight back to the board, without a stop that the player would have
        // to leave by hand.
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Playmat), HeadlessGame.FrameTime);
        Assert.Equal(match, CurrentMatch.Instance!.GameID);

        void signOut()
        {
            openOptions(game);
            game.Input.Click(game.Find<Button>("signOut"));
        }
    }

    /// <summary>They are signed in again for that, and whoever has only looked through the list closes the options in the same way.</summary>
    [Fact]
    public void AnotherLanguage_TakesNobodyOffTheBoard_WithoutAQuestion()
    {
        using var game = playAgainst("ben");
        choose(Locale.de_DE);
        answer(game, "Play on");
        game.Settle();
        // After "Play on" the choice is dropped: the board stays and the language is still
        // English, though the menu had stood on German.
        Assert.Equal((Locale.en_US, true), (CurrentLocale, VtrScenesUtil.IsStayingAt(VtrScenes.Playmat)));

        choose(Locale.de_DE);
        answer(game, "Deutsch");
        game.WaitForThreads(static () => CurrentLocale == Locale.de_DE, HeadlessGame.FrameTime);

        // Setting the menu isn't enough. The choice takes effect when Escape closes the options,
        // and that is where the question comes from.
        void choose(Locale locale)
        {
            openOptions(game);
            game.Find<DropDown>("language").Value = Finder.FindOrThrow<LocaleProvider>().GetIndexByLocale(locale);
            game.Input.Press(Key.Escape);
        }
    }

    /// <summary>
    /// Hands over a running game that the caller has to dispose of. It returns once the player has
    /// something to decide, so the board is ready for use. The account "ben" is made in either
    /// case, also when the opponent is null and the computer plays.
    /// </summary>
    private static SignedInGame playAgainst(string? opponent)
    {
        var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        game.Server.MakeAccount("ben", "secret", "returning-player");
        game.Server.SetMatch(game.Server.Sessions[0].Username!, opponent, TimeSpan.Zero);
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        return game;
    }

    /// <summary>
    /// Settles before and after, as a click during a transition could miss its button.
    /// </summary>
    private static void openOptions(SignedInGame game)
    {
        game.Settle();
        game.Input.Click(game.Find<Button>("Options"));
        game.WaitForThreads(() => game.All<GameplayPreferences>().Count > 0, HeadlessGame.FrameTime);
        game.Settle();
    }

    private static void answer(SignedInGame game, string word)
    {
        game.RunUntil(() => game.Texts("Prompts").Contains("Your match goes on: come back soon."));
        game.Settle();
        // Presses the text itself and wants the whole of it to match, so a sentence that merely
        // contains the word isn't taken.
        game.Input.Click(game.All<Text>("Prompts").Last(one => one.ActiveAndEnabled && one.Value == word));
    }
}
