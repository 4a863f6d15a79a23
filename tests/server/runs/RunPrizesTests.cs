using vantrel.server.content;
using vantrel.server.runs;

namespace vantrel.server.tests.runs;

public sealed class RunPrizesTests
{
    /// <summary>What chests are worth in gold.</summary>
    private static readonly Dictionary<string, int> worth = new() { ["bronze"] = 90, ["silver"] = 300, ["golden"] = 500, ["diamond"] = 1500 };

    /// <summary>How many of a hundred matches somebody good wins at each step, as trials tell, and somebody who is better than any computer.</summary>
    private static readonly int[][] players = [[87, 87, 88, 88, 86, 80, 82, 80, 76, 57, 47], [97, 97, 96, 96, 95, 93, 92, 91, 88, 70, 50]];

    /// <summary>Otherwise players would give up runs to be rid of their stars.</summary>
    [Theory]
    [InlineData("Gauntlet")]
    [InlineData("Forge")]
    public void WhoeverHasWonStars_EarnsNoLessWithThem(string run)
    {
        var rules = ContentSet.Shipped.Get<RunBook>().Runs[run];

        foreach (var player in players)
        {
            double[] earned = [.. Enumerable.Range(0, rules.MostStars + 1).Select(stars => earn(stars, 0, 0))];
            Assert.All(earned.Index(), one => Assert.InRange(one.Item, 0.9 * earned[..(one.Index + 1)].Max(), double.MaxValue));
            Assert.InRange(earned[^1] / earned[0], 1.2, 2);

            double earn(int stars, int wins, int losses)
            {
                if (wins == rules.Opponents || losses == rules.Lives)
                {
                    return rules.ChestsFor(wins, stars).Sum(static metal => worth[metal]);
                }

                var chance = player[Math.Min(Runs.StepFor(stars) + wins, player.Length - 1)] / 100.0;
                return (chance * earn(stars, wins + 1, losses)) + ((1 - chance) * earn(stars, wins, losses + 1));
            }
        }
    }
}
