using vantrel.server.testing;

namespace vantrel.benchmarks;

/// <summary>What two months bring to players of three kinds. Each should have a next goal on every day, and none should own everything.</summary>
public sealed class EconomySuite : ISuite
{
    /// <summary>Of each kind: what one finds in a few packs is luck.</summary>
    private const int players = 3;

    private static readonly (string Name, int Matches, int Wins)[] kinds = [("a-match-a-day", 1, 45), ("an-hour-a-day", 6, 50), ("collector", 15, 60)];

    public void Measure(Figures figures)
    {
        var lives = Task.WhenAll(kinds.SelectMany(static kind => Enumerable.Range(1, players).Select(player => Task.Run(() => live(kind, player)))))
            .GetAwaiter().GetResult();

        foreach (var kind in lives.ToLookup(static life => life.Kind, static life => life.Standings))
        {
            foreach (var standing in kind.SelectMany(static standings => standings))
            {
                Console.WriteLine($"{kind.Key} {standing}");
            }

            // Packs have to be worth opening in the fifth and sixth week, too.
            var opened = kind.Sum(static standings => standings[5].Packs - standings[3].Packs);
            var dull = opened - kind.Sum(static standings => standings[5].PacksWithNews - standings[3].PacksWithNews);
            figures.Add($"{kind.Key}-packs-without-news", 100.0 * dull / Math.Max(1, opened), "%", atMost: 50);
            figures.Add($"{kind.Key}-without-quest", kind.Max(static standings => standings[^1].DaysWithoutQuest), "days", atMost: 6);
            figures.Add($"{kind.Key}-collection", kind.Max(static standings => standings[^1].Collection), "%", atMost: 99);
        }
    }

    private static async Task<(string Kind, IReadOnlyList<Career.Standing> Standings)> live((string Name, int Matches, int Wins) kind, int player)
    {
        using var career = new Career(kind.Matches, kind.Wins, (uint)player);
        return (kind.Name, await career.Live(7, 14, 21, 28, 35, 42, 60));
    }
}
