/*
 * Checks how soon and how rightly cards show their faces, and what painting them costs. The wrong
 * faces are counted in a game of their own, while the other figures share one table and build on
 * each other: health is changed on one card, then on all, and painting is timed before and after
 * the cards turn grey. Frames that wait for faces go through runFrame, which keeps to real time,
 * because faces are made ready on other threads. Painting is timed only once drawing is complete.
 */
using System.Diagnostics;
using SkiaSharp;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.flow;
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
    /// <summary>
    /// Ends the wait if a face never gets ready. The figure is then 60, far over its limit, instead
    /// of a benchmark that hangs.
    /// </summary>
    private const int mostFrames = 60;
    private const int toldFrames = 600;

    private static readonly TimeSpan frameTime = TimeSpan.FromSeconds(HeadlessGame.FrameTime);

    public void Measure(Figures figures)
    {
        TileFigures.Measure(figures);
        figures.Add("wrong-face", framesWithWrongFaces(), "frames", atMost: 0);
        using var game = new HeadlessGame(Repository.Content);
        (game.Host.Screen.Size, game.Host.Screen.IsWatched) = (new Vector2(1280, 720), true);
        game.Open("test/Table");
        game.WaitForThreads(() => game.Engine.Drawing.IsComplete);

        // A number that grows for a moment is seen from the first frame on, but goes on changing.
        game.All<Animator>("Views").ForEach(static animator => animator.Enabled = false);
        // Only cards that have a health value, since framesUntilShown adds to it. There may be
        // fewer than cardCount.
        var cards = game.Find<AnimationMatchData>().Entities!.All.Values
            .Where(static card => card.Introduced && card.GetAttribute(VantrelAttributes.Health).Value is not null).Take(cardCount).ToList();

        figures.Add("changed-number", framesUntilShown(game, cards[..1]), "frames", atMost: 2);
        // Includes the card from the figure above, whose health thus grows a second time.
        figures.Add("changed-numbers", framesUntilShown(game, cards), "frames", atMost: 3);
        // Has to be taken before the requester below exists, as it is the measure for the grey
        // cards.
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
        // Gives the requester frames to act in before painting is timed again.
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

        // The faces are looked up after the change but before any frame runs, so the first frame
        // already counts.
        var changed = cards.ConvertAll(card => stillOf(game, card));
        var frames = 0;

        // At least one frame runs, so 1 is the best result. All faces must be ready in the same
        // frame.
        do
        {
            runFrame(game);
            frames++;
        }
        while (frames < mostFrames && !changed.TrueForAll(static still => still.IsReady));

        return frames;
    }

    /// <summary>The first turns of a match are told as quickly as they can be shown. All cards come for the first time.</summary>
    private static int framesWithWrongFaces()
    {
        using var game = new HeadlessGame(Repository.Content);
        (game.Host.Screen.Size, game.Host.Screen.IsWatched) = (new Vector2(1280, 720), true);
        // A table with just the services that a told match needs, written into the game's content
        // and opened by its name below.
        game.Write("scenes/Told", """
            <Scene>
              <Use template="InputEventSystem/StandardEventSystem" name="Events"/>
              <Object name="Services" tag="FastFind">
                <CommandExecutor/><TestSession/><ZarnServerSettingStorage/><ServerSettingsQuerySource/><AccountProvider/><CurrentMatch/><VantrelGameTermsProvider/>
                <KnownCards/><TestCards count="0"/><TestSounds/><MatchQueues/><EntitiesProvider/><Selection/><VantrelSelectionNodeOverride/>
                <TemporallyEnforcedCommandQueue/><MatchCommandQueue/><MatchMessageConsumer/><Timers/><GameTimersProvider/><ToldMatch file="nine-turns"/>
              </Object>
              <Use template="match/Playmat"/>
            </Scene>
            """);
        game.Open("Told");
        var (match, wrong, seen) = (game.Find<ToldMatch>(), 0, new HashSet<CardTypeData>());

        for (var frame = 0; frame < toldFrames; frame++)
        {
            // Tells the next part only when the queue has nothing left to do, so the match goes on
            // without pauses but no faster than it is shown.
            if (!Finder.FindOrThrow<MatchCommandQueue>().Active)
            {
                match.Tell();
            }

            runFrame(game);
            // Only faces that are active and belong to a view with card data.
            var faces = game.All<Still>("Playmat").FindAll(static still => still.Name == "Face" && still.ActiveAndEnabled && cardOf(still) is not null);
            // Counts frames and not faces: three wrong faces in one frame add 1.
            wrong += faces.Exists(static face => !face.IsWhole) ? 1 : 0;
            seen.UnionWith(faces.ConvertAll(cardOf)!);
        }

        // Without enough different cards a result of 0 would prove nothing, so 10 or fewer is an
        // error.
        return seen.Count > 10 ? wrong : throw new InvalidOperationException($"Only {seen.Count} cards were seen.");
    }

    /// <summary>
    /// Null if the face is in no view, or if the view has no data or none of a card type.
    /// </summary>
    private static CardTypeData? cardOf(Still face) =>
        face.Object.GetComponentInParents<SubscriptionProvider>() is var view && view.Exists() ? view.Data?.TryGetOne<CardTypeData>() : null;

    /// <summary>Frames last as long as for players, so that threads get as much done between them.</summary>
    private static void runFrame(HeadlessGame game)
    {
        var start = Stopwatch.GetTimestamp();
        game.RunFrame();

        // A frame that took longer than its time is followed by no sleep.
        if (frameTime - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } rest)
        {
            Thread.Sleep(rest);
        }
    }

    private static Still stillOf(HeadlessGame game, EntityComponent card)
    {
        var found = new List<Still>();
        // Finds the view by the composition it shows. Each card passed in needs a view below
        // "Views", else this throws.
        game.All<SubscriptionProvider>("Views").Find(view => view.Data == card.Composition)!.Object.GetComponentsInChildren(found);
        return found.Find(static still => still.Name == "Face")!;
    }

    /// <summary>The middle of several, in milliseconds.</summary>
    private static double timeToPaint(HeadlessGame game)
    {
        // Faces still being made would change what is painted between one painting and the next.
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
            // No frame runs in between, so the same picture is painted 60 times.
            game.Engine.Drawing.Paint(surface.Canvas);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(times);
        return times[paintings / 2];
    }
}
