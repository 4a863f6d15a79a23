/*
 * Checks the form for letters and the page for invitations: when a letter can be sent, what the
 * player reads after a failure or a success, and what is kept of words that were not sent. The
 * tests open a prompt through open, and answer waits for a reply and closes it with Escape. Each
 * opening makes a new prompt object, so words that are found again must have been kept outside the
 * one that was closed.
 */
using vantrel.feedback;
using vantrel.prompts;
using vantrel.social.referral;
using vrk.core.ui.prompts;
using vrk.engine.ui;

namespace vantrel.tests.prompts;

public sealed class FeedbackTests : IDisposable
{
    private readonly SignedInGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Letter_ArrivesOrIsStillThere()
    {
        var form = open();
        Assert.False(game.Find<Button>("send").Interactable);
        game.Input.Click(game.Find<Toggle>("Cards"));
        game.Input.Click(game.Find<InputField>("words"));
        // Blanks are not words: with a subject chosen and three spaces typed, the letter still
        // can't be sent.
        game.Input.Type("   ");
        Assert.False(game.Find<Button>("send").Interactable);
        // Only the text is emptied here. The field was clicked before, so what is typed next still
        // goes into it.
        game.Find<InputField>("words").Text = "";
        game.Input.Type("The heron is too strong.");

        game.Server.Web.Refusal = "503";
        game.Input.Click(game.Find<Button>("send"));
        answer("That could not be sent. Your words are still here: try again in a moment.");
        // After the failed try the message is closed but the form is not, and the words stand in
        // it unchanged.
        Assert.Equal("The heron is too strong.", game.Find<InputField>("words").Text);
        Assert.Empty(game.Server.Feedback);

        game.Server.Web.Stop();
        // The second try is sent with Return from the address field instead of the button. Nothing
        // is typed there, so a letter without an address has to arrive as well.
        game.Input.Click(game.Find<InputField>("address"));
        game.Input.Press(Key.Return);
        answer("Thank you! Your words have arrived.");
        // The letter arrives with its subject before the words, and the toggle "Cards" becomes
        // "Card Feedback". Only the end is compared, so anything may stand before it.
        Assert.EndsWith("Card Feedback: The heron is too strong.", Assert.Single(game.Server.Feedback));
        Assert.Equal(FeedbackPromptChoice.Post, form.Result);
        Assert.False(PrompterUtil.IsPrompting);

        open();
        // A letter that has arrived leaves nothing behind: the next form is empty and set to
        // "General".
        Assert.Equal(("", true), (game.Find<InputField>("words").Text, game.Find<Toggle>("General").IsOn));
    }

    /// <summary>One press of the key for back is enough. A match that begins closes the form too.</summary>
    [Fact]
    public void HalfALetter_IsStillThere_WhenTheFormIsOpenedAgain()
    {
        open();
        game.Input.Click(game.Find<Toggle>("Fault"));
        leaveHalf();
        open();
        Assert.Equal("The heron", game.Find<InputField>("words").Text);
        Assert.True(game.Find<Toggle>("Fault").IsOn);
        // The words that came back count as if they had just been typed, so the letter can be sent
        // at once.
        Assert.True(game.Find<Button>("send").Interactable);
    }

    [Fact]
    public void HalfAnInvitation_IsStillThere_WhenItsPageIsOpenedAgain()
    {
        open(new ReferAFriendPrompt(""));
        leaveHalf();
        open(new ReferAFriendPrompt(""));
        Assert.Equal("The heron", game.Find<InputField>("words").Text);
    }

    private void leaveHalf()
    {
        game.Input.Click(game.Find<InputField>("words"));
        game.Input.Type("The heron");
        // The text field has the focus at this moment. The wait below ends only if this one press
        // closes the whole prompt and doesn't merely leave the field.
        game.Input.Press(Key.Escape);
        game.RunUntil(static () => !PrompterUtil.IsPrompting);
        game.Settle();
    }

    private FeedbackPrompt open()
    {
        var form = new FeedbackPrompt();
        open(form);
        return form;
    }

    private void open(IPrompt form)
    {
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, form));
        // Gives the prompt 15 frames to open before a test looks for its fields.
        game.RunFrames(15);
    }

    private void answer(string expected)
    {
        // Only texts below "Prompts" count, so the same words elsewhere on the screen don't end
        // the wait.
        game.WaitForThreads(() => game.Texts("Prompts").Contains(expected), HeadlessGame.FrameTime);
        game.RunFrames(15);
        game.Input.Press(Key.Escape);
        game.RunFrames(20);
    }
}
