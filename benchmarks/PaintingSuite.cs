using vantrel.collection;
using vantrel.navigation;
using vantrel.testing;
using vrk.engine.ui;

namespace vantrel.benchmarks;

/// <summary>
/// How long players look at cards in plain colours that were never painted before: in a large window, on a machine without a graphics card and
/// with a single processor, which is an eighth as fast as this one.
/// </summary>
public sealed class PaintingSuite : ISuite
{
    private const double slowness = 8;

    /// <summary>Far apart in the list of all cards, so that nothing there was painted ahead.</summary>
    private const int places = 8;

    /// <summary>After a jump the cards are there in so many frames, and only then known to lack pictures.</summary>
    private const int framesToJump = 3;

    /// <summary>Between two frames, which that machine has 60 of in a second at most.</summary>
    private static readonly TimeSpan rest = TimeSpan.FromSeconds(1 / 60d / slowness);

    public void Measure(Figures figures) => figures.Add("painting-slow-page", FirstTime.OnOneProcessor(measure), "s", atMost: 10);

    /// <returns>From a jump until all cards in sight are painted, in seconds, on average.</returns>
    private static double measure()
    {
        using var game = new SignedInGame("full-collection", nameof(VtrScenes.Collection));
        (game.Host.Screen.Size, game.Host.Screen.IsWatched) = (new Vector2(2560, 1440), true);
        var list = game.Find<CollectionViewProvider>().Object.GetComponentInChildren<ScrollArea>()!;

        // What else this machine does counts for little: time passes only while the program works.
        game.Host.Ticking = static () => Timing.WorkedByAll / 1000 * slowness;

        // The first look brings all that is on the screen beside cards.
        look();
        var start = game.Host.RealTime;

        for (var place = 1; place <= places; place++)
        {
            list.VerticalPosition = 1 - ((float)place / (places + 1));
            look();
        }

        return (game.Host.RealTime - start) / places;

        void look()
        {
            var last = game.Host.RealTime;

            for (var frame = 0; frame < framesToJump || !game.Engine.Drawing.IsComplete; frame++)
            {
                var now = game.Host.RealTime;
                game.Engine.RunFrame(now - last);
                last = now;
                Thread.Sleep(rest);
            }
        }
    }
}
