using System.Diagnostics;
using System.Globalization;
using vantrel.navigation;
using vantrel.server;
using vantrel.testing;
using vantrel.testing.expert;

namespace vantrel.benchmarks;

/// <summary>
/// What guards against hasty presses cost those who know the game: how many of their presses do nothing in three matches, from the choice of a deck to
/// the rewards. Whoever adds a guard sees here whom it keeps waiting, and tests show whom it protects.
/// </summary>
public sealed class HasteSuite : ISuite
{
    private const int matches = 3;

    public void Measure(Figures figures)
    {
        var start = Stopwatch.GetTimestamp();
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing), server: new LocalServerSettings { Seed = 1 });
        var player = new ExpertPlayer(game, seed: 1);

        while (player.Matches < matches || VtrScenesUtil.GetCurrentVtrScene() is not (VtrScenes.Landing or VtrScenes.GameDeckSelect))
        {
            player.Act();
        }

        figures.Add("lost-presses", 100.0 * player.Lost.Count / player.Presses, "%", atMost: 8);
        Console.WriteLine($"{player.Lost.Count} of {player.Presses} presses did nothing, {Stopwatch.GetElapsedTime(start).TotalSeconds:0} s");

        foreach (var kind in player.Lost.GroupBy(static press => (press.What, press.IsHeard)).OrderByDescending(static kind => kind.Count()))
        {
            var reason = kind.Key.IsHeard ? "heard, but nothing came of it" : "refused as too early";
            Console.WriteLine(string.Create(
                CultureInfo.InvariantCulture, $"{kind.Count()} {kind.Key.What}: {reason}, for up to {kind.Max(static press => press.Wait):0.0} s"));
        }
    }
}
