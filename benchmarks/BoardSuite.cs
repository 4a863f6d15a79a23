using System.Diagnostics;
using SkiaSharp;
using vantrel.match.emotes;
using vantrel.match.state;
using vantrel.scenes;
using vrk.engine.drawing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>How long a frame of a full match board takes where there is no graphics card, with all that belongs to a frame.</summary>
public sealed class BoardSuite : ISuite
{
    private const int frames = 200;
    private const int cardsInPlay = 40;
    private const int cardsInHand = 8;

    public void Measure(Figures figures)
    {
        figures.Add("board-frame", median(lies: false), "ms", atMost: 10);
        figures.Add("board-lying-frame", median(lies: true), "ms", atMost: 16);
        using (var board = new Board(new Vector2(1280, 720), lies: true))
        {
            board.Prepare();
            var times = LargeWindow.Measure(board.Game, _ => board.RunFrame());
            figures.Add("board-lying-large-frame", times[times.Length / 2], "ms", atMost: 16);
        }

        match(figures);
    }

    private static double median(bool lies)
    {
        using var board = new Board(new Vector2(1280, 720), lies);
        board.Prepare();
        var times = new double[frames];

        for (var i = -frames / 4; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            board.RunFrame();
            times[Math.Max(i, 0)] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(times);
        return times[frames / 2];
    }

    /// <summary>The board as players see it: at rest, and while two cards fly and the mouse moves over it.</summary>
    private static void match(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        (game.Host.Screen.Size, game.Host.Screen.IsWatched) = (new Vector2(1280, 720), true);
        game.Open("test/Board");
        game.RunFrames(3);
        var board = game.Find<TestBoard>();
        var players = game.Find<AnimationMatchData>().Entities!;

        while (players.Player1.Field!.Children.Count + players.Player2.Field!.Children.Count < cardsInPlay)
        {
            board.Draw();
            board.Play();
        }

        while (players.Player1.Hand!.Children.Count < cardsInHand)
        {
            board.Draw();
        }

        game.WaitForThreads(() =>
        {
            game.RunFrame();
            return game.Engine.Drawing.IsComplete;
        });
        game.RunFrames(300);

        // Whoever does nothing for long is said to think, which is no frame in which nothing happens.
        game.Find<AutoEmoteTimer>().Enabled = false;
        var drawing = game.Engine.Drawing;
        var before = drawing.Version;
        Rest.Measure(figures, "board-still", game);
        figures.Add("board-still-drawn", drawing.Version == before ? 0 : 1, "frames", atMost: 0);

        // Painted here and not by the screen: only the rest of the frame is timed.
        game.Host.Screen.IsWatched = false;
        using var surface = new StripSurface(new SKImageInfo(1280, 720, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        var times = new double[frames];

        for (var i = 0; i < frames; i++)
        {
            if (i % 12 == 0)
            {
                board.DrawTheirs();
                board.Lose();
            }

            game.Host.Devices.MoveMouse(new Vector2(640 + (i % 40 * 5), 300));
            var start = Stopwatch.GetTimestamp();
            game.Engine.RunFrame(HeadlessGame.FrameTime);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            drawing.Paint(surface.Begin());
            surface.End();
        }

        Array.Sort(times);
        figures.Add("board-busy", times[frames / 2], "ms", atMost: 1.5);
    }
}
