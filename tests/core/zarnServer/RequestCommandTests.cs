/*
 * Tests the commands that write a request to a session and then wait for a message that answers
 * it. xUnit makes a new instance for each test, so the constructor gives each one its own headless
 * game, executor and fake session. A test executes a command, hands replies to the fake session
 * with Receive, and runs a frame before it looks at the outcome. Only the offline request needs no
 * frame, since its answer is there when Execute returns.
 */
using vrk.core.tests.zarnServer.socket;
using vrk.testing;

namespace vrk.core.tests.zarnServer;

public sealed class RequestCommandTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly CommandExecutor executor;
    private readonly FakeSession session;

    public RequestCommandTests()
    {
        executor = game.AddService<CommandExecutor>();
        session = game.AddService<FakeSession>();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheAnswer_IsTheFirstMessageThatTheFilterAccepts()
    {
        var command = new WriteToSessionAndAwaitResponse<Said>(session, "request", said => said.Text?.StartsWith("mine", StringComparison.Ordinal) == true);
        executor.Execute(command);
        Assert.Equal(["request"], session.Written);

        session.Receive(new Said { Text = "somebody else's" });
        game.RunFrame();
        Assert.False(command.Completed);

        session.Receive(new Said { Text = "mine" });
        // Both messages pass the filter and arrive before the same frame, so this one shows that a
        // later match does not replace the first.
        session.Receive(new Said { Text = "mine, for another request" });
        game.RunFrame();
        Assert.True(command.Completed);
        Assert.Equal(("mine", true), (command.Response!.Text, command.Status.Succeeded));
    }

    [Theory]
    [InlineData("done", SessionResponseResult.Success)]
    [InlineData("refused", SessionResponseResult.Failure)]
    [InlineData("disconnected", SessionResponseResult.Error)]
    [InlineData("silent", SessionResponseResult.Error)]
    public void ARequest_EndsInOneOfThreeWays(string how, SessionResponseResult result)
    {
        var request = new WriteToSessionAndAwaitResponse<Said, SessionProvider.Connected>(session, "request");
        // This one names no failure type. For "refused" it takes the Connected message for no
        // answer and goes on waiting, which is why no exception is expected of it below.
        var other = new WriteToSessionAndAwaitResponse<Said>(session, "request");
        executor.Execute(request);
        executor.Execute(other);

        if (how == "silent")
        {
            // Lets 62 frames of length 1 pass without a reply, by which time both requests must
            // have given up.
            for (var second = 0; second < 62; second++)
            {
                game.RunFrame(1);
            }
        }
        else
        {
            session.Receive(how switch
            {
                "done" => new Said(),
                "refused" => new SessionProvider.Connected(),
                _ => new SessionProvider.Disconnected(),
            });
        }

        game.RunFrame();

        Assert.Equal(
            (result, result == SessionResponseResult.Success, result == SessionResponseResult.Failure, result == SessionResponseResult.Error),
            (request.ResponseResult, request.SuccessResponse is not null, request.FailureResponse is not null, request.ErrorInfo.Failed));
        Assert.Equal(
            how switch { "disconnected" => "Disconnected. Reason: UNKNOWN", "silent" => RequestCommand.LATE, _ => null }, other.Status.Exception?.Message);
    }

    [Fact]
    public void AnOfflineRequest_IsAnsweredWithinTheCall()
    {
        var command = new WriteToSessionAndAwaitResponse<Said>(session, new Said { Text = "echo" }, dispatchOffline: true);
        executor.Execute(command);
        Assert.Equal("echo", command.Response!.Text);
        Assert.Empty(session.Written);
    }
}
