using vantrel.navigation;
using vantrel.testing;

namespace vantrel.benchmarks;

/// <summary>What years of play cost: as many decks as there can be, a whole collection, and all that waits to be read.</summary>
public sealed class YearsSuite : ISuite
{
    private const int rounds = 5;

    public void Measure(Figures figures)
    {
        // The first one of a program pays for what happens once.
        comeHome("returning-player");
        var (some, years) = (new List<double>(), new List<double>());

        for (var round = 0; round < rounds; round++)
        {
            some.Add(comeHome("returning-player"));
            years.Add(comeHome("years-of-play"));
        }

        // Whatever else the machine does only makes it longer.
        figures.Add("sign-in", years.Min() / some.Min(), "ratio", atMost: 1.5);
    }

    /// <returns>How long the game works from its start until the home screen is there, in milliseconds.</returns>
    private static double comeHome(string situation)
    {
        var worked = Timing.Worked;
        using var game = new SignedInGame(situation, nameof(VtrScenes.Landing));
        game.Settle();
        return Timing.Worked - worked;
    }
}
