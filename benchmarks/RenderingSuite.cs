using vantrel.scenes;
using vrk.core.rendering;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>A match in which nothing moves: 60 cards, and twelve who have a say about how these are shown.</summary>
public sealed class RenderingSuite : ISuite
{
    private const int requesters = 12;
    private const int frames = 100;

    public void Measure(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Table");
        var table = game.Find<TestTable>();
        table.Grey();
        table.Lift();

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

        game.Settle();
        figures.Allocation("still", 0, frame);
        var drawn = 0;

        for (var i = 0; i < frames; i++)
        {
            var before = game.Engine.Drawing.Version;
            frame();
            drawn += game.Engine.Drawing.Version == before ? 0 : 1;
        }

        figures.Add("still-drawn", drawn, "pictures", atMost: 0);

        void frame() => game.Engine.RunFrame(HeadlessGame.FrameTime);
    }
}
