using vantrel.testing.curious;

namespace vantrel.tests;

/// <summary>Somebody who presses whatever they see. "./bench curious" has many more of them, who go other ways each time.</summary>
public sealed class CuriousPlayerTests
{
    [Theory]
    [InlineData("market-day", 1)]
    [InlineData("quests-nearly-done", 2)]
    [InlineData("returning-player", 3)]
    [InlineData("returning-player", 4, true)]
    public void Stranger_MeetsNothingThatNobodyShould(string situation, int seed, bool areTwo = false)
    {
        var (found, presses, _) = CuriousWalk.ByChance(situation, seed, steps: 60, areTwo);
        Assert.True(presses > 10, $"There were only {presses} things to press.");
        Assert.True(found.Count == 0, string.Join("\n\n", found.Select(static one => $"{one.What}\n{string.Join("\n", one.Steps)}\n{one.Story}")));
    }
}
