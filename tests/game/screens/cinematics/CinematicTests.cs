/*
 * Starts the Road cinematic with clicks and runs frames until its lamps have come on one after the
 * other and it has ended. Then it is started again and cut short with Stop.
 */
using vantrel.cinematics;
using vrk.engine.drawing;

namespace vantrel.tests.cinematics;

/// <summary>Plays the scene "test/Cinematics" as a person would.</summary>
public sealed class CinematicTests
{
    [Fact]
    public void Road_LightsItsLamps_AndEndsByItselfOrWhenItIsStopped()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Cinematics");
        var scene = game.Find<CinematicProvider>("Screen");
        game.Input.Click(game.Find<Panel>("Road"));
        Assert.True(scene.IsPlayingCinematic);
        runWhile(() => !isLit("Second"));
        Assert.True(isLit("First"));
        Assert.True(scene.IsPlayingCinematic);
        runWhile(() => scene.IsPlayingCinematic);

        // Nothing plays at this first click on Stop. It must not keep the next start from working.
        game.Input.Click(game.Find<Panel>("Stop"));
        game.Input.Click(game.Find<Panel>("Road"));
        game.Input.Click(game.Find<Panel>("Stop"));
        Assert.False(scene.IsPlayingCinematic);

        bool isLit(string lamp) => game.All<Transform>($"{lamp}Lamp").Exists(static found => found.Object.ActiveInHierarchy);

        // Gives up after 400 frames of 0.1 seconds, 40 seconds of game time. The last assertion
        // then fails instead of letting the test hang.
        void runWhile(Func<bool> condition)
        {
            for (var i = 0; i < 400 && condition(); i++)
            {
                game.RunFrame(0.1);
            }

            Assert.False(condition());
        }
    }
}
