using System.Diagnostics;
using vantrel.bundles;
using vantrel.match.end;
using vantrel.navigation;
using vantrel.server;
using vantrel.testing;
using vrk.core.commands;
using vrk.core.match.selection;
using vrk.core.services;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>How long players wait for their first hand, and how long the picture stands still on the way, with content out of bundles.</summary>
public sealed class EntranceSuite : ISuite
{
    private const int matches = 5;

    public void Measure(Figures figures)
    {
        using var server = LocalServer.Start(new LocalServerSettings { HostFolder = Repository.PackedContent, OpponentPatience = TimeSpan.Zero });
        using var game = new HeadlessGame(Repository.Content);
        game.Connect(server);
        game.Engine.Resources.Sources = [new ShippedContent(Repository.Content, Repository.PackedContent)];
        game.Engine.Scenes.Load(nameof(VtrScenes.BundleLoader));
        var player = new RestlessPlayer(game, seed: 1);
        var (longest, waits) = (new double[matches], new double[matches]);

        for (var match = 0; match < matches; match++)
        {
            waitFor(game, VtrScenes.Landing);
            (longest[match], waits[match]) = enter(game, player);
            leave(game, player);
        }

        // Much happens only once.
        figures.Add("entrance-first", longest[0], "ms", atMost: 150);
        figures.Add("entrance", longest[1..].Order().ElementAt((matches - 1) / 2), "ms", atMost: 50);
        figures.Add("first-hand", waits.Max(), "s", atMost: 3);
    }

    /// <returns>The longest frame, in milliseconds, and the time from the press on the button that begins the match, in seconds.</returns>
    private static (double Longest, double Wait) enter(HeadlessGame game, RestlessPlayer player)
    {
        var (longest, pressed) = (0d, 0L);
        var mutex = Finder.FindOrThrow<TransitionMutex>();

        while (!Finder.TryFind(out Selection? selection) || selection.CurrentOffer is null)
        {
            var isOnTheWay = VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing;
            var (start, worked) = (Stopwatch.GetTimestamp(), Timing.Worked);
            pressed = VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.GameDeckSelect && !mutex.Transitioning ? start : pressed;
            player.RunFrame(HeadlessGame.FrameTime);
            longest = isOnTheWay ? Math.Max(longest, Timing.Worked - worked) : 0;

            // At the pace at which players see it.
            SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(start).TotalSeconds >= HeadlessGame.FrameTime);
        }

        return (longest, Stopwatch.GetElapsedTime(pressed).TotalSeconds);
    }

    private static void waitFor(HeadlessGame game, VtrScenes scene) =>
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene && !Finder.FindOrThrow<TransitionMutex>().Transitioning, elapsed: 0.002);

    private static void leave(HeadlessGame game, RestlessPlayer player)
    {
        CommandUtil.Execute(new ResignMatchCommand());

        // What the match brought is shown first; the next one begins with the choice of a deck.
        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.GameDeckSelect)
        {
            player.RunFrame();
        }

        waitFor(game, VtrScenes.GameDeckSelect);
        CommandUtil.Execute(new GoToLanding());
    }
}
