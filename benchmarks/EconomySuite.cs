using vantrel.server.testing;

namespace vantrel.benchmarks;

/// <summary>What two months bring to players of three kinds. Each should have a next goal on every day, and none should own everything.</summary>
public sealed class EconomySuite : ISuite
{
    private static readonly (string Name, int Matches, int Wins)[] kinds = [("a-match-a-day", 1, 45), ("an-hour-a-day", 6, 50), ("collector", 15, 60)];

    public void Measure(Figures figures)
    {
        Parallel.ForEach(kinds, kind =>
        {
            using var career = new Career(kind.Matches, kind.Wins);
            var standings = career.Live(7, 14, 21, 28, 35, 42, 60).GetAwaiter().GetResult();

            lock (figures)
            {
                foreach (var standing in standings)
                {
                    Console.WriteLine($"{kind.Name} {standing}");
                }

                // Packs have to be worth opening in the fifth and sixth week, too.
                var opened = standings[5].Packs - standings[3].Packs;
                var dull = opened - (standings[5].PacksWithNews - standings[3].PacksWithNews);
                figures.Add($"{kind.Name}-packs-without-news", 100.0 * dull / Math.Max(1, opened), "%", atMost: 50);
                figures.Add($"{kind.Name}-without-quest", standings[^1].DaysWithoutQuest, "days", atMost: 6);
                figures.Add($"{kind.Name}-collection", standings[^1].Collection, "%", atMost: 99);
            }
        });
    }
}
