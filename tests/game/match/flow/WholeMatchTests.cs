using vantrel.match.dialogs;
using vantrel.match.hud;
using vantrel.match.sidedecking;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.server;
using vrk.core.match;
using vrk.core.match.selection.choices;
using vrk.engine.ui;

namespace vantrel.match.tests.flow;

/// <summary>Matches over the real line, from the first hand to the last blow.</summary>
public sealed class WholeMatchTests
{
    private const int players = 5;
    private const int matchesEach = 4;
    private const int matchesShown = 3;

    /// <summary>Whatever is asked can be answered, and the client always knows how the match stands. Two of the players have bad lines.</summary>
    [Fact]
    public void EveryQuestion_IsAnswered_UntilSomebodyHasWon()
    {
        using var server = LocalServer.Start();
        Parallel.For(0, players, new ParallelOptions { MaxDegreeOfParallelism = players }, number =>
        {
            using var player = new HeadlessPlayer(server, $"player{number}") { HasBadLine = number < 2 };

            for (var i = 0; i < matchesEach; i++)
            {
                player.Play((number * matchesEach) + i);
            }
        });

        Assert.Empty(server.Faults());
    }

    /// <summary>However the match and the line go, the board shows all of it, and nothing of it stays that should be over.</summary>
    [Fact]
    public void WholeMatches_AreShownOnTheBoard()
    {
        using var server = LocalServer.Start();
        using var player = new HeadlessPlayer(server, "ann", MatchClient.Board) { LooksBack = true };

        for (var i = 0; i < matchesShown; i++)
        {
            player.HasBadLine = i > 0;
            player.Play(i);
        }
    }

    /// <summary>Players see nothing of a fault on the server but that its last step was undone.</summary>
    [Fact]
    public void MatchThatHasFailed_GoesBackAStep_OnTheBoardToo()
    {
        using var server = LocalServer.Start();
        using var player = new HeadlessPlayer(server, "ann", MatchClient.Board) { HasBrokenMatches = true };
        player.Play(1);
        Assert.All(server.Faults(), static complaint => Assert.Contains("was told to fail", complaint));
        Assert.NotEmpty(server.Faults());
    }

    /// <summary>From a late turn to the result, and on to the next match, over lines that break now and then.</summary>
    [Fact]
    public void WholeGame_LeadsFromMatchToMatch()
    {
        using var game = new SignedInGame("match-one-attack-from-winning", nameof(VtrScenes.Playmat));
        var player = new RestlessPlayer(game, seed: 1);

        for (var frame = 0; player.Matches == 0
            || VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat
            || !Finder.FindOrThrow<CurrentMatch>().InMatch; frame++)
        {
            player.RunFrame();

            if (frame % 500 == 499)
            {
                Assert.Single(game.Server.Sessions).Cut();
            }
        }
    }

    /// <summary>The computer attacks, and the client is gone while the player could block.</summary>
    [Fact]
    public void ClientThatDiesInAFight_ComesBackToIt()
    {
        using var server = LocalServer.Start();
        GameID game;

        using (var first = new MatchClient(server, "ann", MatchClient.Board))
        {
            game = first.Begin("7 kindling;hand=1.11;power=5x1.1;play=1.7,1.10 high-water;hand=1.4;power=5x1.4;play=1.43,1.45,1.46 2.begins");
            first.WaitForThreads(() => first.Selection.CurrentOffer is not null && first.Match!.AttackMap!.HasAttackers(), HeadlessGame.FrameTime);
        }

        using var second = new MatchClient(server, "ann", MatchClient.Board, comesBack: true);
        second.Join(game);
        second.WaitForThreads(() => second.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        second.RunFrames(30);
        Assert.Equal(second.Match!.AttackMap!.GetAllAttackers(), AnimationMatchData.Find().AttackEffects.GetAllAttackers());
        Assert.True(AnimationMatchData.Find().AttackEffects.IsThreatened(AnimationMatchData.Find().Player1Entity!.EntityID));
        Assert.Equal(MatchDescription.Of(second.Match.Entities!), MatchDescription.Of(second.Current.AnimationEntities!));
        var began = Assert.Single(second.All<GoFirstVisibilityController>(), static totem => totem.Transform.Find("Began")!.Object.ActiveSelf);
        Assert.Equal("TheirTotem", began.Object.Name);
    }

    /// <summary>Between people a clock runs while they look at their first hands.</summary>
    [Fact]
    public void FirstHandAndClock_AreThereAgain_WhenTheLineOrTheGameWas()
    {
        // What the server says of the clock may take longer the second time.
        var onTheWay = TimeSpan.FromSeconds(1);
        using var server = LocalServer.Start();
        server.MakeAccount("ben", "secret", "returning-player");
        GameID game;
        TimeSpan left;

        using (var first = new MatchClient(server, "ann", MatchClient.Board))
        {
            game = first.Begin("7 kindling high-water", "ben");
            left = check(first);
            cutLine(server, first);
            server.SetReachable(true);
            first.WaitForThreads(() => !first.Session.Session.Reconnecting, HeadlessGame.FrameTime);
            Assert.InRange(check(first), TimeSpan.Zero, left + onTheWay);
        }

        using var second = new MatchClient(server, "ann", MatchClient.Board, comesBack: true);
        second.Join(game);
        Assert.InRange(check(second), TimeSpan.Zero, left + onTheWay);
        second.Input.Click(second.Find<Button>("Keep"));
        second.WaitForThreads(() => second.Selection.CurrentChoice is null, HeadlessGame.FrameTime);

        static TimeSpan check(MatchClient client)
        {
            client.WaitForThreads(() => client.Selection.CurrentChoice is IMulliganChoice, HeadlessGame.FrameTime);
            client.RunFrames(45);
            Assert.True(client.Find<Button>("Keep").Object.ActiveInHierarchy);
            var clock = Finder.FindOrThrow<GameTimersProvider>().GetTimerByName("turn", TimerType.Player1);
            Assert.True(clock is { Running: true, Paused: false });
            return clock.Current;
        }
    }

    /// <summary>An option that is chosen while nobody hears it counts all the same.</summary>
    [Fact]
    public void Dialog_StaysOpen_AndIsAnswered_WhileTheLineIsCut()
    {
        using var server = LocalServer.Start();
        using var client = new MatchClient(server, "ann", MatchClient.Board);
        client.Begin("1 30x1.3;health=25;power=7x1.3;hand=2.14 30x1.1;play=1.7 1.begins");
        client.WaitForQuestion();
        var (dialog, player) = (client.Find<ChoiceDialog>("Question"), AnimationMatchData.Find().Entities!.Player1);
        client.Input.Drag(client.Input.PointOf(player.Hand!.Children[0]), client.Host.Screen.Size / 2);
        client.WaitForThreads(() => dialog.IsOpen, HeadlessGame.FrameTime);
        client.RunFrames(10);

        cutLine(server, client);
        Assert.True(dialog.IsOpen);
        dialog.Choose(0);
        server.SetReachable(true);
        client.WaitForThreads(() => player.Field!.Children.Count == 1, HeadlessGame.FrameTime);
        Assert.False(dialog.IsOpen);
    }

    /// <summary>The server can't be reached then: otherwise the line could be back before anybody has looked.</summary>
    private static void cutLine(LocalServer server, MatchClient client)
    {
        server.SetReachable(false);
        server.SessionOf("ann")!.Cut();
        client.WaitForThreads(() => client.Session.Session.Reconnecting, HeadlessGame.FrameTime);
    }
}
