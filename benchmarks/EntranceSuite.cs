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

/// <summary>How long the picture stands still on the way from the choice of a deck to the first hand, with content out of bundles.</summary>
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
        var longest = new double[matches];

        for (var match = 0; match < matches; match++)
        {
            waitFor(game, VtrScenes.Landing);
            longest[match] = enter(game, player);
            leave(game, player);
        }

        // Much happens only once.
        figures.Add("entrance-first", longest[0], "ms", atMost: 150);
        figures.Add("entrance", longest[1..].Order().ElementAt((matches - 1) / 2), "ms", atMost: 50);
    }

    /// <returns>The longest frame, in milliseconds.</returns>
    private static double enter(HeadlessGame game, RestlessPlayer player)
    {
        var longest = 0d;

        while (!Finder.TryFind(out Selection? selection) || selection.CurrentOffer is null)
        {
            var isOnTheWay = VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing;
            var (start, worked) = (Stopwatch.GetTimestamp(), Timing.Worked);
            player.RunFrame(HeadlessGame.FrameTime);
            longest = isOnTheWay ? Math.Max(longest, Timing.Worked - worked) : 0;

            // At the pace at which players see it.
            SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(start).TotalSeconds >= HeadlessGame.FrameTime);
        }

        return longest;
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
