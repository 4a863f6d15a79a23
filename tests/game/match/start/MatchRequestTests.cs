using vantrel.match.start;
using vantrel.match.state;
using vrk.core.commands;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.matchmaking;
using vrk.core.services;
using vrk.core.testing;

namespace vantrel.match.tests.start;

public sealed class MatchRequestTests
{
    /// <summary>The server can fail before it has told anything of a match.</summary>
    [Fact]
    public void MatchThatEndsBeforeItBegins_IsLeft()
    {
        using var game = new HeadlessGame();
        game.AddService<CommandExecutor>();
        var session = game.AddService<FakeSession>();
        game.AddService<MatchmakingProvider>();
        game.AddService<CommandParser>();
        var match = game.AddService<CurrentMatch>();
        Finder.FindAll<IConnectedService>().ForEach(service => service.Connect(session));

        var request = new RequestSinglePlayerDemoMatchCommand();
        CommandUtil.Execute(request);
        var id = new GameID(Guid.NewGuid());
        session.Receive(new MatchFound { GameID = id, GameOptions = { ["gameHandler"] = "Solitaire" } });
        Assert.True(match.InMatch);
        session.Receive(new SequenceMessage { Msg = new GameEnded { GameID = id } });
        game.RunFrames(2);

        Assert.True(request.Completed && request.Status.Failed);
        Assert.False(match.InMatch);
    }
}
