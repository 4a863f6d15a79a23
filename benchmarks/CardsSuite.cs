using System.Diagnostics;
using SkiaSharp;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.scenes;
using vrk.core.match;
using vrk.core.rendering;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>The cards of a match in which something changes, drawn without a graphics card.</summary>
public sealed class CardsSuite : ISuite
{
    private const int cardCount = 40;
    private const int paintings = 60;
    private const int mostFrames = 60;

    private static readonly TimeSpan frameTime = TimeSpan.FromSeconds(HeadlessGame.FrameTime);

    public void Measure(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        (game.Host.Screen.Size, game.Host.Screen.IsWatched) = (new Vector2(1280, 720), true);
        game.Open("test/Table");
        game.WaitForThreads(() => game.Engine.Drawing.IsComplete);

        // A number that grows for a moment is seen from the first frame on, but goes on changing.
        game.All<Animator>("Views").ForEach(static animator => animator.Enabled = false);
        var cards = game.Find<AnimationMatchData>().Entities!.All.Values
            .Where(static card => card.Introduced && card.GetAttribute(VantrelAttributes.Health).Value is not null).Take(cardCount).ToList();

        figures.Add("changed-number", framesUntilShown(game, cards[..1]), "frames", atMost: 2);
        figures.Add("changed-numbers", framesUntilShown(game, cards), "frames", atMost: 3);
        figures.Add("wrong-face", framesWithWrongFaces(game), "frames", atMost: 0);
        var plain = timeToPaint(game);
        _ = new ObjectlessRenderRequester(
            static (shown, _) =>
            {
                foreach (var configuration in shown.Values)
                {
                    ((VantrelConfiguration)configuration).GrayConfig!.Gray = 0.9f;
                }
            },
            (int)MatchCardLayer.CardState);
        game.RunFrames(3);
        figures.Add("shaded", timeToPaint(game) / plain, "ratio", atMost: 1.3);
    }

    /// <summary>Changes a number of each card.</summary>
    private static int framesUntilShown(HeadlessGame game, List<EntityComponent> cards)
    {
        foreach (var card in cards)
        {
            card.SetAttribute(VantrelAttributes.Health, card.GetAttribute(VantrelAttributes.Health).Value + 1);
        }

        var changed = cards.ConvertAll(card => stillOf(game, card));
        var frames = 0;

        do
        {
            runFrame(game);
            frames++;
        }
        while (frames < mostFrames && !changed.TrueForAll(static still => still.IsReady));

        return frames;
    }

    /// <summary>The opponent shows his hand, puts it away and shows others, and the player's front row is dealt anew.</summary>
    private static int framesWithWrongFaces(HeadlessGame game)
    {
        var table = game.Find<TestTable>();
        var hand = game.Find<AnimationMatchData>().Entities!.Player2.Hand!.Children;
        var wrong = 0;
        show(hand.Take(3), true);
        show(hand.Take(3), false);
        show(hand.Skip(3), true);
        table.Deal();
        watch(90);
        return wrong;

        void show(IEnumerable<EntityComponent> cards, bool isKnown)
        {
            foreach (var card in cards)
            {
                card.Introduced = isKnown;
            }

            watch(15);
        }

        void watch(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                runFrame(game);
                wrong += game.All<Still>("Views").Exists(static still => still.Name == "Face" && still.ActiveAndEnabled && !still.IsWhole) ? 1 : 0;
            }
        }
    }

    /// <summary>Frames last as long as for players, so that threads get as much done between them.</summary>
    private static void runFrame(HeadlessGame game)
    {
        var start = Stopwatch.GetTimestamp();
        game.RunFrame();

        if (frameTime - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } rest)
        {
            Thread.Sleep(rest);
        }
    }

    private static Still stillOf(HeadlessGame game, EntityComponent card)
    {
        var found = new List<Still>();
        game.All<SubscriptionProvider>("Views").Find(view => view.Data == card.Composition)!.Object.GetComponentsInChildren(found);
        return found.Find(static still => still.Name == "Face")!;
    }

    /// <summary>The middle of several, in milliseconds.</summary>
    private static double timeToPaint(HeadlessGame game)
    {
        game.WaitForThreads(() =>
        {
            game.RunFrame();
            return game.Engine.Drawing.IsComplete;
        });
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
        var times = new double[paintings];

        for (var i = 0; i < paintings; i++)
        {
            var start = Stopwatch.GetTimestamp();
            game.Engine.Drawing.Paint(surface.Canvas);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(times);
        return times[paintings / 2];
    }
}
