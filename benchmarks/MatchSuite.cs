using System.Diagnostics;
using vantrel.match.flow;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.scenes;
using vantrel.server;
using vantrel.testing;
using vrk.core.testing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What it costs to follow a match, apart from showing it, and how long a fight is shown.</summary>
public sealed class MatchSuite : ISuite
{
    private const int matches = 20;

    public void Measure(Figures figures)
    {
        measureFollowing(figures);
        measurePace(figures);
        figures.Add("fight", timeFight(), "s", atMost: 4.5);
        figures.Add("start", timeStart(), "s", atMost: 1);
    }

    private static void measureFollowing(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Write("scenes/Followed", """
            <Scene>
              <Object name="Services" tag="FastFind">
                <CommandExecutor/><TestSession/><AccountProvider/><CurrentMatch/><MatchQueues/><EntitiesProvider/><Selection/><VantrelSelectionNodeOverride/>
                <TemporallyEnforcedCommandQueue/><MatchCommandQueue/><MatchMessageConsumer/><AnimationMatchData/><AttributeModificationRegistrar/>
                <TrackCurrentContextSequenceCommand/><ToldMatch file="nine-turns"/>
              </Object>
            </Scene>
            """);
        game.Open("Followed");
        game.RunFrame();
        var match = game.Find<ToldMatch>();

        // Both copies follow nine turns, against reading what the server tells of them.
        figures.Ratio("messages", atMost: 2.2, () => follow(game, match), () => match.Read().Count());
        follow(game, match);
        figures.Allocation("idle", 0, () => game.Engine.RunFrame(HeadlessGame.FrameTime));
    }

    /// <summary>How long the player waits, in matches against the computer. Whatever the board shows wrongly ends them.</summary>
    private static void measurePace(Figures figures)
    {
        using var server = LocalServer.Start(new LocalServerSettings { ThinkingTime = TimeSpan.FromMilliseconds(10) });
        using var player = new HeadlessPlayer(server, "player", MatchClient.Board);
        var watch = player.AddService<PaceWatch>();
        watch.Object.AddComponent<PersistOnLoad>();

        for (var number = 0; number < matches; number++)
        {
            player.Play(number, ";health=60");
        }

        watch.TheirTurns.Sort();
        figures.Add("own-play", watch.NextQuestions.Max(), "frames", atMost: 2);
        figures.Add("enemy-turn", watch.TheirTurns[watch.TheirTurns.Count / 2], "s", atMost: 6);
        figures.Add("enemy-turn-long", watch.TheirTurns[watch.TheirTurns.Count * 19 / 20], "s", atMost: 15);
    }

    /// <summary>How long the player looks on while five attack, three are blocked and two die.</summary>
    private static double timeFight()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Sequences");
        game.RunFrames(30);
        game.Find<TestSequences>().Play("Fight");
        var frames = 0;

        for (; Finder.FindOrThrow<MatchCommandQueue>().Active; frames++)
        {
            game.RunFrame();
        }

        return frames * HeadlessGame.FrameTime;
    }

    /// <summary>From the news that a match begins to its board, which was got ready while the player waited.</summary>
    private static double timeStart()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        var line = game.Server.Sessions.Single().Misbehaviour;
        line.Silent = true;
        CommandUtil.Execute(new PlaySoloDemoGame());
        game.WaitForThreads(
            static () => CommandRegistry.GetRunningCommands().OfType<AdditiveSceneTransition>().Any(static board => !board.IsLoading), elapsed: 0.002);
        line.Silent = false;
        game.WaitForThreads(static () => CurrentMatch.Instance!.InMatch, elapsed: 0.002);
        var begun = Stopwatch.GetTimestamp();

        // At the pace at which players see it.
        for (var frame = 1; VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat; frame++)
        {
            game.RunFrame(HeadlessGame.FrameTime);
            SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(begun).TotalSeconds >= frame * HeadlessGame.FrameTime);
        }

        return Stopwatch.GetElapsedTime(begun).TotalSeconds;
    }

    private static void follow(HeadlessGame game, ToldMatch match)
    {
        var current = Finder.FindOrThrow<CurrentMatch>();
        current.MatchAnimationEnded(current.GameID!);
        game.RunFrame();
        match.Begin(match.Read());
        match.TellAll();
        game.RunFrame();
        Waiting.Until(() => MatchQueues.Find().GetCount(current.GameID!) == 0 && !Finder.FindOrThrow<MatchCommandQueue>().Active, () => game.RunFrame());
    }
}
