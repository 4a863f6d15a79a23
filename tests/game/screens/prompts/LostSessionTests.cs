using vantrel.login;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.commands;

namespace vantrel.tests.prompts;

public sealed class LostSessionTests
{
    /// <summary>Neither the open question nor the one behind it comes along, and both are without an answer.</summary>
    [Fact]
    public void Questions_EndWithTheirSession_AndTheNextOnesAreAsked()
    {
        using var game = new SignedInGame();
        var (open, waiting) = (new BinaryPrompt("One", "No", "Yes"), new BinaryPrompt("Two", "No", "Yes"));
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, open));
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, waiting));
        game.RunFrames(15);
        Assert.Contains("One", game.Texts("Prompts"));

        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, elapsed: 0.01);
        Assert.False(open.Resolved || waiting.Resolved || PrompterUtil.IsPrompting);

        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("Three")));
        game.RunFrames(15);
        Assert.Contains("Three", game.Texts("Prompts"));
    }
}
