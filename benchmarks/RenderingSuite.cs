/*
 * Measures two scenes, each in a game of its own. On the still table it checks that frames
 * allocate nothing and leave the drawing's version unchanged. In the scene with effects it lets
 * five spells fly one after another and keeps the longest single frame of them all.
 */
using System.Diagnostics;
using vantrel.scenes;
using vrk.core.rendering;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>How a match is shown that has 60 cards.</summary>
public sealed class RenderingSuite : ISuite
{
    private const int requesters = 12;
    private const int frames = 100;

    public void Measure(Figures figures)
    {
        measureStill(figures);
        measureFirstSpells(figures);
    }

    /// <summary>Nothing moves, and twelve have a say about how the cards are shown.</summary>
    private static void measureStill(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Table");
        var table = game.Find<TestTable>();
        table.Grey();
        table.Lift();

        // Adds nine, on layers 3 to 11. Each can only switch a card's Show on, never off, so that
        // repeating it changes nothing on a still table.
        for (var layer = 3; layer < requesters; layer++)
        {
            _ = new ObjectlessRenderRequester(
                static (cards, _) =>
                {
                    foreach (var (_, card) in cards)
                    {
                        card.Show |= card.Transform.position.Y > 100;
                    }
                },
                layer);
        }

        // What the setup above has set in motion must come to rest first, or it would count as
        // drawing.
        game.Settle();
        figures.Allocation("still", 0, frame);
        var drawn = 0;

        for (var i = 0; i < frames; i++)
        {
            var before = game.Engine.Drawing.Version;
            frame();
            // Counts frames after which the version differs, however often it rose within one.
            drawn += game.Engine.Drawing.Version == before ? 0 : 1;
        }

        figures.Add("still-drawn", drawn, "pictures", atMost: 0);

        void frame() => game.Engine.RunFrame(HeadlessGame.FrameTime);
    }

    /// <summary>The worst frame, drawn without a graphics card, while the first spell of each colour flies and hits.</summary>
    private static void measureFirstSpells(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        (game.Host.Screen.Size, game.Host.Screen.IsWatched) = (new Vector2(1280, 720), true);
        game.Open("test/Effects");
        // Pictures that the scene itself still lacks would otherwise fall into the first spell's
        // frames.
        game.WaitForThreads(() => game.Engine.Drawing.IsComplete);
        var effects = game.Find<TestEffects>();
        var worst = TimeSpan.Zero;

        foreach (var color in (string[])["fire", "time", "justice", "primal", "shadow"])
        {
            effects.Fly(color);
            // The frame right after the start is timed in any case, even if the effect is not busy
            // by then.
            runFrame();
            Waiting.Until(() => !effects.IsBusy, runFrame);
        }

        figures.Add("first-spell", worst.TotalMilliseconds, "ms", atMost: 33);

        void runFrame()
        {
            var start = Stopwatch.GetTimestamp();
            game.RunFrame();
            var time = Stopwatch.GetElapsedTime(start);
            worst = time > worst ? time : worst;
        }
    }
}
