using System.Diagnostics;
using vantrel.navigation;
using vantrel.testing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>
/// One long evening: every screen again and again, with matches in between. What each screen costs while nobody does anything is measured
/// as well.
/// </summary>
public sealed class WalkSuite : ISuite
{
    private const int rounds = 20;

    /// <summary>By then caches are full, and code that is used much has been made anew.</summary>
    private const int settled = 5;

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    private static readonly (VtrScenes Screen, string? Context)[] screens =
    [
        (VtrScenes.Collection, null), (VtrScenes.Store, null), (VtrScenes.DeckBuilderDeckSelect, null), (VtrScenes.TournamentSelect, null),
        (VtrScenes.CampaignSelect, null), (VtrScenes.Puzzles, null), (VtrScenes.Profile, "Me"), (VtrScenes.Profile, "Table"), (VtrScenes.Landing, null),
    ];

    public void Measure(Figures figures)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        game.Host.Screen.Size = new Vector2(1280, 720);
        var (early, slowest) = (0d, new Dictionary<string, double>());
        var player = new RestlessPlayer(game, seed: 1);

        for (var round = 1; round <= rounds; round++)
        {
            // Quicker than life, drawn once a second, until the player could begin the next one.
            for (var frame = 0; player.Matches < round || VtrScenesUtil.GetCurrentVtrScene() is not (VtrScenes.Landing or VtrScenes.GameDeckSelect); frame++)
            {
                game.Host.Screen.IsWatched = frame % 30 == 0;
                player.RunFrame();
            }

            game.Host.Screen.IsWatched = true;
            game.Settle();

            foreach (var (screen, context) in screens)
            {
                var time = goTo(game, screen, context);
                var name = $"{screen}{context}".ToLowerInvariant();
                slowest[name] = round > settled ? Math.Max(slowest.GetValueOrDefault(name), time) : 0;
                game.RunFrames(30);
            }

            // Always at home: where a deck is chosen, the next board may be in memory already.
            early = round == settled ? memory() : early;
        }

        figures.Add("walk-memory", memory() / early, "ratio", atMost: 1.1);
        string[] complaints = [.. game.Log.Where(static line => !line.StartsWith(nameof(LogLevel.Info), StringComparison.Ordinal))];
        figures.Add("walk-log", complaints.Length, "complaints", atMost: 0);
        Array.ForEach(complaints, Console.WriteLine);
        figures.Add("walk-slowest", slowest.Values.Max(), "s", atMost: 0.2);

        foreach (var (name, time) in slowest)
        {
            Console.WriteLine($"{name} {time:0.000} s");
        }

        foreach (var (screen, context) in screens)
        {
            goTo(game, screen, context);
            Rest.MeasureLate(figures, $"rest-{screen}{context}".ToLowerInvariant(), game);
        }
    }

    /// <summary>Until the screen takes a press, in seconds.</summary>
    private static double goTo(SignedInGame game, VtrScenes screen, string? context)
    {
        var mutex = Finder.FindOrThrow<TransitionMutex>();
        var start = Stopwatch.GetTimestamp();
        CommandUtil.Execute(VtrScenesUtil.GetGoToSceneCommand(screen, context));

        do
        {
            game.RunFrame();
        }
        while ((VtrScenesUtil.GetCurrentVtrScene() != screen || mutex.Transitioning) && Stopwatch.GetElapsedTime(start) < patience);

        if (VtrScenesUtil.GetCurrentVtrScene() != screen)
        {
            throw new TimeoutException($"The way to {screen} leads to {VtrScenesUtil.GetCurrentVtrScene()}.");
        }

        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private static double memory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return Environment.WorkingSet;
    }
}
