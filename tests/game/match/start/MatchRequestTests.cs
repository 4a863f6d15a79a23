using vantrel.match.start;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.matchmaking;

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
        session = game.AddService<FakeSession>();
        game.AddService<MatchmakingProvider>();
        game.AddService<CommandParser>();
        match = game.AddService<CurrentMatch>();
        Finder.FindAll<IConnectedService>().ForEach(service => service.Connect(session));
        CommandUtil.Execute(request);
        session.Receive(new MatchFound { GameID = id, GameOptions = { ["gameHandler"] = "Solitaire" } });
        Assert.True(match.InMatch);
    }

    public void Dispose()
    {
        request.Dispose();
        game.Dispose();
    }

    /// <summary>The player may wait long for another line, but not for a server that says nothing.</summary>
    [Fact]
    public void StateOfAMatch_IsAwaitedAsLongAsItCanCome()
    {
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
        game.RunFrames(2);

        Assert.True(request.Completed && request.Status.Failed);
        Assert.False(match.InMatch);
    }

    private void run(int seconds) => game.RunFrames((int)(seconds / HeadlessGame.FrameTime));
}
