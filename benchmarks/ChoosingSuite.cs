using vantrel.match.emotes;
using vantrel.match.state;
using vantrel.scenes;
using vantrel.testing;
using vrk.engine.drawing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>
/// How soon the board follows the player, what a frame takes without a graphics card while a card is dragged over it and while it shakes, and
/// what an open question costs while nobody answers it.
/// </summary>
public sealed class ChoosingSuite : ISuite
{
    private const int patience = 30;

    public void Measure(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        (game.Host.Screen.Size, game.Host.Screen.IsWatched) = (new Vector2(1280, 720), true);
        game.Open("test/Choosing");
        game.RunFrames(60);
        var scene = game.Find<ChoosingDemo>();
        var card = AnimationMatchData.Find().Entities!.Player1.Hand!.Children[0];

        game.WaitForThreads(() =>
        {
            game.RunFrame();
            return game.Engine.Drawing.IsComplete;
        });

        // Now and then it tells the opponent that the player thinks.
        game.Find<AutoEmoteTimer>().Enabled = false;
        game.RunFrames(300);
        Rest.Measure(figures, "choosing-still", game);

        // Beside its middle, so that the card has to move.
        var pointer = game.Input.PointOf(card) + new Vector2(30, 0);
        game.Input.MoveMouse(pointer);
        game.RunFrames(patience);
        game.Host.Devices.Press(PointerButton.Left);
        game.RunFrame();
        game.Host.Devices.Release(PointerButton.Left);
        figures.Add("lift", count(game, () => Vector2.Distance(game.Input.PointOf(card), pointer) < 2), "frames", atMost: 1);
        drag(figures, game);
        shake(figures, game);

        game.Input.MoveMouse(game.Host.Screen.Size / 2);
        game.Host.Devices.Press(PointerButton.Left);
        game.RunFrame();
        game.Host.Devices.Release(PointerButton.Left);
        figures.Add("answer", count(game, () => scene.Heard.Length > 0), "frames", atMost: 1);
    }

    private static void drag(Figures figures, HeadlessGame game)
    {
        var times = LargeWindow.Measure(game, i =>
        {
            game.Host.Devices.MoveMouse(new Vector2(450 + (i * 4), 450 + (i % 50)));
            game.Engine.RunFrame(HeadlessGame.FrameTime);
        });

        figures.Add("drag-frame", times[times.Length / 2], "ms", atMost: 16);
        figures.Add("drag-worst-frame", times[^1], "ms", atMost: 33);
    }

    /// <summary>Each blow shakes all that the player sees.</summary>
    private static void shake(Figures figures, HeadlessGame game)
    {
        var camera = Camera.Main!;
        var times = LargeWindow.Measure(game, i =>
        {
            camera.Sway = new Vector2(0, 0.3f * MathF.Sin(i));
            game.Engine.RunFrame(HeadlessGame.FrameTime);
        });
        camera.Sway = default;
        figures.Add("shake-frame", times[times.Length / 2], "ms", atMost: 16);
    }

    private static int count(HeadlessGame game, Func<bool> isDone)
    {
        var frames = 0;

        while (!isDone() && frames < patience)
        {
            game.Engine.RunFrame(HeadlessGame.FrameTime);
            frames++;
        }

        return frames;
    }
}
