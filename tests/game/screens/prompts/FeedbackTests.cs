using vantrel.feedback;
using vantrel.prompts;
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
        game.Input.Type("   ");
        Assert.False(game.Find<Button>("send").Interactable);
        game.Find<InputField>("words").Text = "";
        game.Input.Type("The heron is too strong.");

        game.Server.Web.Refusal = "503";
        game.Input.Click(game.Find<Button>("send"));
        answer("That could not be sent. Your words are still here: try again in a moment.");
        Assert.Equal("The heron is too strong.", game.Find<InputField>("words").Text);
        Assert.Empty(game.Server.Feedback);

        game.Server.Web.Stop();
        game.Input.Click(game.Find<InputField>("address"));
        game.Input.Press(Key.Return);
        answer("Thank you! Your words have arrived.");
        Assert.EndsWith("Card Feedback: The heron is too strong.", Assert.Single(game.Server.Feedback));
        Assert.Equal(FeedbackPromptChoice.Post, form.Result);
        Assert.False(PrompterUtil.IsPrompting);

        open();
        Assert.Equal("", game.Find<InputField>("words").Text);
    }

    /// <summary>One press of the key for back is enough. A match that begins closes the form too.</summary>
    [Fact]
    public void HalfALetter_IsStillThere_WhenTheFormIsOpenedAgain()
    {
        open();
        game.Input.Click(game.Find<InputField>("words"));
        game.Input.Type("The heron");
        game.Input.Press(Key.Escape);
        game.RunUntil(static () => !PrompterUtil.IsPrompting);

        open();
        Assert.Equal("The heron", game.Find<InputField>("words").Text);
        Assert.True(game.Find<Button>("send").Interactable);
    }

    private FeedbackPrompt open()
    {
        var form = new FeedbackPrompt();
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, form));
        game.RunFrames(15);
        return form;
    }

    private void answer(string expected)
    {
        game.WaitForThreads(() => game.Texts("Prompts").Contains(expected), HeadlessGame.FrameTime);
        game.RunFrames(15);
        game.Input.Press(Key.Escape);
        game.RunFrames(20);
    }
}
