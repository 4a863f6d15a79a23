/*
 * Signs in to a game, goes to the ranking and waits until its grid has at least a hundred rows. It
 * then shows ten and a hundred of them in turn and compares the fastest opening of each. The last
 * one leaves a hundred rows in place, and with these the idle frames are measured.
 */
using vantrel.navigation;
using vantrel.testing;
using vrk.core.data;
using vrk.core.ui.lists;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What a hundred players on the ranking cost against ten, and what it costs while somebody only looks at them.</summary>
public sealed class RankingSuite : ISuite
{
    private const int rounds = 5;

    public void Measure(Figures figures)
    {
        using var painted = new PaintedScreen();
        using var game = new SignedInGame("one-win-from-gold", nameof(VtrScenes.Landing));
        game.Host.Screen.Size = new Vector2(1280, 720);
        CommandUtil.Execute(new GoToProfile("Ranking"));
        game.WaitForThreads(() => game.All<ScrollGrid>().Exists(static one => one.Model is { Count: >= 100 }));
        game.Settle();
        var grid = game.All<ScrollGrid>().Find(static one => one.Model is { Count: >= 100 })!;
        // A copy, because open() replaces the grid's model.
        DataComposition[] all = [.. grid.Model!];
        var (few, many) = (new List<double>(), new List<double>());

        for (var round = 0; round < rounds; round++)
        {
            few.Add(open(10));
            many.Add(open(100));
        }

        // Whatever else the machine does only makes frames longer.
        figures.Add("open", many.Min() / few.Min(), "ratio", atMost: 2);
        Rest.Measure(figures, "idle", game);

        double open(int count)
        {
            // Emptied and painted first, untimed, so that no opening finds rows of the one before.
            grid.Model = new VersionedList<DataComposition>();
            painted.RunFrame(game);
            var rows = new VersionedList<DataComposition>();
            rows.Set(all.Take(count));
            grid.Model = rows;
            // The longer of two frames counts, whichever bears the work.
            return Math.Max(painted.RunFrame(game), painted.RunFrame(game));
        }
    }
}
