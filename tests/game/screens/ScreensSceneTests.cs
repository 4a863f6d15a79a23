/*
 * Walks one headless game from screen to screen by clicking panels found by name, and checks on
 * the way which texts are shown or which scene is current. The steps build on each other, so none
 * can be moved or left out alone.
 */
using vrk.engine.drawing;

namespace vantrel.tests;

/// <summary>Plays the scene "test/Screens" as a person would.</summary>
public sealed class ScreensSceneTests
{
    [Fact]
    public void Player_GoesFromScreenToScreen_AndIsAskedWhereOneSaysSo()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Screens");
        press("Store");
        press("Landing");
        Assert.Contains("Leave this screen?", game.Texts());
        press("stay");
        press("Ready");
        Assert.Contains("A match is ready.", game.Texts());
        press("Drop");
        press("Landing");
        press("Leave");
        Assert.Contains("The first screen", game.Texts("heading"));

        press("Ready");
        press("Enter");
        Assert.Equal("MatchQueue", game.Engine.Scenes.Current.Name);
        // Set only now, so that errors aren't expected during the steps above.
        game.ExpectsErrors = true;
        press("Rewards");
        press("Landing");
        Assert.Equal("Landing", game.Engine.Scenes.Current.Name);

        void press(string button)
        {
            game.Input.Click(game.Find<Panel>(button));
            game.RunFrames(10);
        }
    }
}
