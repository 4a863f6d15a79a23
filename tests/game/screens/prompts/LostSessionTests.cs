/*
 * Checks what becomes of prompts and screens when the session ends, by a logout or by a lost line.
 * For the lost line, the tests tell the server to end the connection and then switch a feature,
 * which gives it something to send. The client has to say that the connection was lost, whatever
 * screen is open and also in the middle of a change between two screens.
 */
using vantrel.login;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.prompts.behaviours;
using vrk.engine.ui;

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
        // The first question is still open, so this one has to wait behind it; only "One" is
        // looked for below.
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, waiting));
        game.RunFrames(15);
        Assert.Contains("One", game.Texts("Prompts"));

        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, elapsed: 0.01);
        // Both questions must be gone without counting as answered: a logout is neither a "No" nor
        // a "Yes".
        Assert.False(open.Resolved || waiting.Resolved || PrompterUtil.IsPrompting);

        // If the waiting question had outlived its session, "Two" would stand in the way of this
        // one.
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt("Three")));
        game.RunFrames(15);
        Assert.Contains("Three", game.Texts("Prompts"));
    }

    /// <summary>Wherever the player is, they read why the session has ended, and are back after one press.</summary>
    [Theory]
    [InlineData("Landing", 0)]
    [InlineData("Collection", 0)]
    [InlineData("Landing", 1)]
    [InlineData("Landing", 3)]
    [InlineData("Landing", 8)]
    public void Player_IsBackAfterOnePress(string screen, int framesIntoAChange)
    {
        using var game = new SignedInGame("returning-player", screen);
        game.Settle();

        // The rows with 1, 3 and 8 frames lose the line at different moments of a change to the
        // collection. With 0 no change is begun, and the screen is at rest.
        if (framesIntoAChange > 0)
        {
            CommandUtil.Execute(new SceneTransition(VtrScenes.Collection));
            game.RunFrames(framesIntoAChange);
        }

        // The line ends with the next word of the server.
        Assert.Single(game.Server.Sessions).Misbehaviour.EndAfter(0, cleanly: true);
        // Which feature is switched doesn't matter here. The switch only makes the server speak,
        // and with that the line ends.
        game.Server.SwitchFeature("leagues", open: true);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The connection to the server was lost."), elapsed: 0.01);
        game.RunFrames(15);
        // Assert.Single also makes sure that the message offers one button and no choice. A click
        // on it has to lead to the landing screen from wherever the player was.
        game.Input.Click(Assert.Single(game.All<PromptButtonRenderer>()).GetComponent<Button>()!);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing, elapsed: 0.01);
    }

    /// <summary>For a moment each screen is there without a session and without an account.</summary>
    [Theory]
    [InlineData("own-table", VtrScenes.Profile, "SetTable")]
    [InlineData("half-a-deck", VtrScenes.DeckBuilder, "Table")]
    [InlineData("returning-player", VtrScenes.CampaignSelect, "")]
    [InlineData("sealed-skies", VtrScenes.TournamentSelect, "goOn")]
    public void Screens_OutliveTheirSession(string situation, VtrScenes screen, string pressed)
    {
        using var game = new SignedInGame(situation, $"{screen}");
        game.Settle();

        // Three of the rows go one step further into their screen before the line is lost, and get
        // 60 frames and a pause to arrive there. An empty name leaves the screen as it opened.
        if (pressed.Length > 0)
        {
            game.Input.Click(game.Find<Button>(pressed));
            game.RunFrames(60);
            game.Settle();
        }

        Assert.Single(game.Server.Sessions).Misbehaviour.EndAfter(0, cleanly: true);
        game.Server.SwitchFeature("leagues", open: true);
        // There is nothing more to check: the message can only appear if the game still runs after
        // the screen has lost its session.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The connection to the server was lost."), elapsed: 0.01);
    }
}
