/*
 * Times the way between the landing screen and the collection through the bar's buttons, then the
 * landing screen at rest and in a large window. All of it happens in one game, so the order
 * counts: the loop ends on Landing, where the later figures are taken. goTo clicks as a player
 * would and drives the game through runFrame, which paints and then holds each frame to its full
 * length.
 */
using System.Diagnostics;
using vantrel.navigation;
using vantrel.testing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>How soon the player gets to another screen, and what the game does while nobody is there. It draws without a graphics card.</summary>
public sealed class ScreensSuite : ISuite
{
    private const double frameTime = 1000 / 30d;

    private readonly PaintedScreen painted = new();

    public void Measure(Figures figures)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        game.Host.Screen.Size = new Vector2(1280, 720);
        game.RunFrame();
        var worst = 0d;

        for (var visit = 0; visit < 4; visit++)
        {
            foreach (var screen in (VtrScenes[])[VtrScenes.Collection, VtrScenes.Landing])
            {
                var time = goTo(game, screen);
                // The first visit only warms up: of eight changes, the six from visit 1 on count.
                worst = visit > 0 ? Math.Max(worst, time) : worst;

                for (var frame = 0; frame < 30; frame++)
                {
                    runFrame(game);
                }
            }
        }

        figures.Add("screen-change", worst, "s", atMost: 0.2);
        Rest.MeasureLate(figures, "landing-rest", game);
        var times = LargeWindow.Measure(game, i =>
        {
            game.Host.Devices.MoveMouse(new Vector2(450 + (i * 4), 450 + (i % 50)));
            game.Engine.RunFrame(HeadlessGame.FrameTime);
        });
        figures.Add("home-large-frame", times[times.Length / 2], "ms", atMost: 16);
        painted.Dispose();
    }

    /// <summary>From the press on the bar until the screen takes one, in seconds.</summary>
    private double goTo(SignedInGame game, VtrScenes screen)
    {
        var mutex = Finder.FindOrThrow<TransitionMutex>();
        var button = game.All<GotoSceneButton>().Find(button => button.SceneName == $"{screen}")!;
        var place = game.Input.PointOf(button);
        game.Host.Devices.MoveMouse(place);
        runFrame(game);
        game.Host.Devices.Press(PointerButton.Left);
        runFrame(game);
        // The clock starts at the release, once the press has had a frame of its own.
        var start = Stopwatch.GetTimestamp();
        game.Host.Devices.Release(PointerButton.Left);
        runFrame(game);
        // Being the current scene is not enough: the mutex must be done with the transition too.
        Waiting.Until(() => VtrScenesUtil.GetCurrentVtrScene() == screen && !mutex.Transitioning, () => runFrame(game));
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    /// <summary>As long as a frame takes for the player.</summary>
    private void runFrame(SignedInGame game)
    {
        var start = Stopwatch.GetTimestamp();
        painted.RunFrame(game);
        // A frame painted in 10 ms is held for another 23, one longer than 33.3 ms not at all.
        // goTo thus counts whole frames, and its limit of 0.2 s is about six of them.
        SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(start).TotalMilliseconds >= frameTime);
    }
}
