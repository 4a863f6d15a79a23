/*
 * Asks players whether they like the game, lets each case click one answer, and checks who is
 * asked again and whose answer opens the store page. Every check runs the prompt command anew and
 * looks for the question on the screen, so a refusal shows as its absence.
 */
using vantrel.feedback;
using vantrel.preferences;
using vrk.engine.drawing;

namespace vantrel.tests.prompts;

public sealed class RatingTests
{
    /// <summary>Who puts it off is asked again a day later, all others never.</summary>
    [Theory]
    [InlineData("Another time", true, false)]
    [InlineData("No, thanks", false, false)]
    [InlineData("Rate it", false, true)]
    public void PlayerIsAsked_OnceADay_UntilTheyHaveDecided(string answer, bool isAskedAgain, bool isOpened)
    {
        const string question = "Do you like the game?";
        using var game = new SignedInGame();
        Assert.True(ask());
        game.Input.Click(game.All<Text>().First(text => text.Value == answer));
        game.Settle();
        Assert.Equal(isOpened ? Prefs.Instance.StorePageURL.Get().Get() : null, game.Host.Machine.WebPages.SingleOrDefault());
        Assert.False(ask());
        // 23 hours are still within the day. The 2 hours added below make 25, so both sides of the
        // limit are tried.
        game.Host.StartedAt += TimeSpan.FromHours(23);
        Assert.False(ask());
        game.Host.StartedAt += TimeSpan.FromHours(2);
        Assert.Equal(isAskedAgain, ask());

        bool ask()
        {
            CommandUtil.Execute(new PromptUserToRateThisApp());
            game.RunFrames(20);
            return game.Texts().Contains(question);
        }
    }
}
