/*
 * Times a scroll through a long list of cards and checks that it makes no new views on the way.
 * The constructor builds a scene in a headless game and hands place to a render requester. From
 * then on measure and place share the field scrolled: measure moves it before a frame, and place
 * works out from it which cards are in sight and where they go. The warm-up has to come before the
 * counting, or views made for the first time would count against the scroll.
 */
using System.Diagnostics;
using vantrel.cards;
using vantrel.decks.model;
using vantrel.match.views;
using vantrel.scenes;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.rendering;
using vrk.core.ui.space;
using vrk.engine.drawing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>A screen scrolls through many stacks: most are lines of a list, some are whole cards. Only those in sight have a view.</summary>
internal sealed class TileFigures : IDisposable
{
    private const int tiles = 200;
    private const int stacks = 40;
    private const int frames = 600;
    private const double shortestFrame = 1000 / 60d;
    private const float step = 12;
    private const float tileHeight = 44;
    private const float stackHeight = 440;

    private readonly HeadlessGame game = new(Repository.Content);
    private readonly PaintedScreen painted = new();
    private readonly List<DataComposition> shown = [];
    private float scrolled;

    private TileFigures()
    {
        game.Host.Screen.Size = new Vector2(1280, 720);
        // Asks for 240 test cards, 200 for the lines and 40 for the whole cards.
        game.Write("scenes/Tiles", $"""
            <Scene>
              <Object name="Services" tag="FastFind"><CommandExecutor/><TestSession/><Collection/><VantrelGameTermsProvider/><KnownCards/><TestCards count="{tiles + stacks}"/></Object>
              <Use template="cards/Views" name="Views"/>
              <Object name="Screen"><Canvas/></Object>
            </Scene>
            """);
        game.Open("Tiles");
        Collection.Find().SetSource(new OwnedCards(new Dictionary<ArchetypeID, CardCount>()));

        foreach (var card in Archetypes.Find().All.Values)
        {
            var stack = new ArchetypeStack(card) { CommonCount = 4 };
            // Made for its effect on the stack: the list takes the composition from there, not
            // from here.
            _ = new DataComposition(stack, new ArchetypeSourceData(ArchetypeSourceData.Sources.Deck));
            shown.Add(stack.Composition!);
        }

        _ = new ObjectlessRenderRequester(place, layer: 0);
    }

    public static void Measure(Figures figures)
    {
        using var screen = new TileFigures();
        screen.measure(figures);
    }

    public void Dispose()
    {
        painted.Dispose();
        game.Dispose();
    }

    private void place(Dictionary<DataComposition, VisibilityConfiguration> cards, DisposableRenderRequester requester)
    {
        var canvas = game.Find<Canvas>().Transform;

        for (var i = 0; i < shown.Count; i++)
        {
            var isTile = i < tiles;
            // Lines are 44 apart, rows of four whole cards 440, both counted from the same top.
            // Unscrolled, index 205 has 5 / 4 = 1, so it is in the second row at 780 - 440 = 340.
            var y = 780 + scrolled - (isTile ? i * tileHeight : (i - tiles) / 4 * stackHeight);

            if (y is > -800 and < 800)
            {
                var configuration = (VantrelConfiguration)requester.getConfig(cards, shown[i]);
                configuration.Transform = new GlobalTransform(canvas)
                {
                    position = canvas.TransformPoint(new Vector3(isTile ? 700 : ((i % 4) * 270) - 800, y, 0)),
                };
                (configuration.Show, configuration.Parent, configuration.Mode) = (true, canvas, isTile ? DisplayMode.Simple : DisplayMode.Detailed);
            }
        }
    }

    /// <summary>Down to the last card and back.</summary>
    private void measure(Figures figures)
    {
        // A little further there can be one more line in sight.
        for (var frame = 0; frame < 60; frame++)
        {
            // The offsets 0, 12, 24 and 36 put 36, 37, 36 and 36 lines within the bounds of place,
            // so the fullest case has had its views before they are counted.
            scrolled = frame % 4 * step;
            runFrame();
        }

        game.WaitForThreads(() =>
        {
            runFrame();
            return game.Engine.Drawing.IsComplete;
        });
        var (worst, made) = (0d, countViews());

        for (var frame = 0; frame < frames; frame++)
        {
            // 300 frames of 12 move everything by 3600, which brings the last row of cards from
            // -3144 to 456 and so into sight. The other 300 end where it began.
            scrolled += frame < frames / 2 ? step : -step;
            var time = runFrame();
            worst = Math.Max(worst, time);

            // Frames last as long as for players, so that threads get as much done between them.
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, shortestFrame - time)));
        }

        figures.Add("tiles", worst, "ms", atMost: 16);
        figures.Add("tiles-made", countViews() - made, "views", atMost: 0);
    }

    private int countViews() => game.All<SubscriptionProvider>().Count;

    private double runFrame() => painted.RunFrame(game);
}
