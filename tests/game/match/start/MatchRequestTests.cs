/*
 * Checks what becomes of a match request when the server is slow, fails or forces another match on
 * the player. A fake session takes the place of the connection: tests feed it messages with
 * Receive and read what was sent from Written. The constructor adds the services, connects them,
 * executes a request and announces its match, so each test begins in a match whose state hasn't
 * come yet. From there run lets time pass, and the request, CurrentMatch and MatchmakingProvider
 * show the outcome.
 */
using vantrel.match.start;
using vantrel.match.state;
using vrk.core.collection;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.tests.start;

public sealed class MatchRequestTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly CurrentMatch match;
    private readonly RequestSinglePlayerDemoMatchCommand request = new();
    private readonly GameID id = new(Guid.NewGuid());

    public MatchRequestTests()
    {
        game.AddService<CommandExecutor>();
        // The session comes before the matchmaking that is built on it, and all services are added
        // before the loop below connects them.
        session = game.AddService<FakeSession>();
        game.AddService<MatchmakingProvider>().SetSource(new VantrelMatchmaking(session));
        game.AddService<CommandParser>();
        match = game.AddService<CurrentMatch>();
        Finder.FindAll<IConnectedService>().ForEach(service => service.Connect(session));
        CommandUtil.Execute(request);
        session.Receive(new MatchFound { GameID = id, GameOptions = { ["gameHandler"] = "Solitaire" } });
        Assert.True(match.InMatch);
    }

    public void Dispose()
    {
        // The request may still be running, so it goes before the game that runs it.
        request.Dispose();
        game.Dispose();
    }

    /// <summary>The player may wait long for another line, but not for a server that says nothing.</summary>
    [Fact]
    public void StateOfAMatch_IsAwaitedAsLongAsItCanCome()
    {
        // The broken line doesn't use up the patience: after 55 seconds without it and 25 with it,
        // 80 in all, the match still stands. Ten seconds more make 35 on a working line, and the
        // request has failed.
        session.IsLineBroken = true;
        run(seconds: 55);
        session.IsLineBroken = false;
        run(seconds: 25);
        Assert.True(match.InMatch);

        game.ExpectsErrors = true;
        run(seconds: 10);
        Assert.True(request.Completed && request.Status.Failed);
        Assert.False(match.InMatch);
    }

    /// <summary>The server can fail before it has told anything of a match.</summary>
    [Fact]
    public void MatchThatEndsBeforeItBegins_IsLeft()
    {
        session.Receive(new SequenceMessage { Msg = new GameEnded { GameID = id } });
        run(seconds: 3);

        Assert.True(request.Completed && request.Status.Failed);
        Assert.False(match.InMatch);
    }

    /// <summary>The match goes on meanwhile, and only the player can give it up.</summary>
    [Fact]
    public void WayBack_IsAskedForAgain_AndCanBeLeft()
    {
        match.Leave();
        // Forgets what was written earlier, so that the counts below are those of the way back
        // alone.
        session.Written.Clear();
        var back = new Reconnect(id);
        CommandUtil.Execute(back);
        run(seconds: 9);
        // After 9 seconds it has asked once, after 11 twice, so the second attempt falls in
        // between. Leaving is allowed by the 31st second, but not yet by the 11th.
        Assert.IsType<ReconnectToGame>(Assert.Single(session.Written));
        run(seconds: 2);
        Assert.Equal((2, false), (session.Written.Count, back.CanBeLeft));
        run(seconds: 20);
        Assert.True(back.CanBeLeft);

        back.RequestCancel();
        run(seconds: 1);
        Assert.True(back.Completed && back.WasLeft);
        // Nothing but requests to reconnect was sent, so leaving the way back hasn't given up the
        // match.
        Assert.All(session.Written, static message => Assert.IsType<ReconnectToGame>(message));
    }

    /// <summary>What it has brought waits among their notifications, so nothing is wrong.</summary>
    [Fact]
    public void MatchThatEnds_WhileThePlayerIsOnTheirWayBackIntoIt_IsNoError()
    {
        var beforeTheirReturn = new MatchEnd(game: null);
        Assert.False(beforeTheirReturn.Hear(new messages.VantrelGameCompleted { GameID = id, Rewards = [new RewardDefinition()] }));
        Assert.DoesNotContain(game.Log, static entry => entry.StartsWith("Error", StringComparison.Ordinal));
    }

    /// <summary>A cup's match can begin while the player is in another one, whose end doesn't concern them any more.</summary>
    [Fact]
    public void MatchThatTheServerForces_NeedsNoRequest()
    {
        var cup = new GameID(Guid.NewGuid());
        session.Receive(new VantrelForcedStartGameReadyConfirmation { GameID = cup, ForceEndedGameID = id });
        var state = MatchmakingProvider.Find().Current!;
        // Arrives after the forced match and may not push it aside.
        session.Receive(new MatchQueueEntered());
        Assert.Equal((Statuses.ReadyForGame, cup, null), (state.Status, state.GameID, state.Request));

        var following = new RequestlessMatchRequest(cup);
        CommandUtil.Execute(following);
        session.Receive(new MatchFound { GameID = cup, GameOptions = { ["gameHandler"] = "VantrelOneVsOne", ["ClientGameMode"] = "Event" } });
        // The end of the old match comes after the new one has been found. It names another ID and
        // must leave the new match alone.
        session.Receive(new SequenceMessage { Msg = new GameEnded { GameID = id } });
        game.RunFrames(2);
        Assert.Equal((Statuses.InGame, false, cup), (state.Status, following.Completed, match.GameID));
    }

    /// <summary>Whoever asks for another match at that moment is refused, and has the one that begins.</summary>
    /// <param name="message">With which the server says no.</param>
    [Theory]
    [InlineData("MatchQueueJoinFailed")]
    [InlineData("DeckNotValidForQueue")]
    [InlineData("GameDoesNotExist")]
    [InlineData("StartTournamentV2GameError")]
    [InlineData("SurvivalModeError")]
    public void MatchThatTheServerForces_OutlastsTheRefusalOfAnother(string message)
    {
        // With three dollar signs only triple braces insert a value, so the single ones and the
        // empty pair stay as JSON, as in {"name":"SurvivalModeError","value":{}}.
        var (cup, refusal) = (new GameID(Guid.NewGuid()), $$$"""{"name":"{{{message}}}","value":{}}""");
        session.Receive(new SequenceMessage { Msg = new GameEnded { GameID = id } });
        MatchmakingProvider.Find().RequestMatch(new VantrelRequestSinglePlayerDemoMatch());
        session.Receive(new VantrelForcedStartGameReadyConfirmation { GameID = cup });
        session.Receive(refusal);
        Assert.Equal(Statuses.ReadyForGame, MatchmakingProvider.Find().Current?.Status);
        session.Receive(new MatchFound { GameID = cup, GameOptions = { ["gameHandler"] = "VantrelOneVsOne" } });
        // The refusal comes twice, once before the forced match is found and once after. Neither
        // may end it.
        session.Receive(refusal);
        Assert.Equal((Statuses.InGame, cup), (MatchmakingProvider.Find().Current!.Status, match.GameID));
    }

    /// <summary>
    /// Turns seconds into whole frames; a fraction of a frame is dropped.
    /// </summary>
    private void run(int seconds) => game.RunFrames((int)(seconds / HeadlessGame.FrameTime));
}
