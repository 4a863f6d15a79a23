/*
 * Checks how a request that can be refused ends: with its answer, with a refusal, with the loss of
 * the session or because it couldn't be sent. Buy is a small request of that kind, which writes to
 * a FakeSession, and the tests play the server by passing messages to Receive. CommandExecutor has
 * to be added before a command is executed.
 */
using vantrel.commands;

namespace vantrel.tests.commands;

public sealed class ErrorableRequestTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;

    public ErrorableRequestTests()
    {
        game.AddService<CommandExecutor>();
        session = game.AddService<FakeSession>();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("bought", null)]
    [InlineData("refused", "no gold")]
    [InlineData("disconnected", "Disconnected: Timeout")]
    public void Request_EndsWithTheAnswerOrTheSession(string answer, string? error)
    {
        var request = new Buy();
        CommandUtil.Execute(request);
        game.RunFrames(2);
        Assert.Equal(["buy"], session.Written);
        Assert.False(request.Completed);

        // Frames alone don't complete the request; one of these messages has to. "disconnected"
        // takes the last arm.
        session.Receive(answer switch
        {
            "bought" => new Bought(),
            "refused" => new Refused("no gold"),
            _ => new SessionProvider.Disconnected { Reason = ZarnSession.DisconnectReasons.Timeout },
        });
        game.RunFrame();

        // It listens no longer.
        session.Receive(new Refused("late"));

        Assert.True(request.Completed);
        // For "refused" this is ("no gold", false, false), and for "bought" (null, true, true).
        // The late refusal must not have changed either.
        Assert.Equal((error, error is null, error is null), (request.Error, request.Status.Succeeded, request.Response is not null));
        Assert.Equal(error, request.Status.Exception?.Message);
    }

    [Fact]
    public void RequestThatCannotBeSent_Fails_AndEndsWhatItBegan()
    {
        game.ExpectsErrors = true;
        var request = new Buy { Sends = false };
        CommandUtil.Execute(request);

        // No frame is run after Execute, so the request has to have failed by the time that call
        // returns.
        Assert.Equal((true, true, "no session"), (request.Completed, request.IsEnded, request.Status.Exception?.Message));
    }

    private sealed class Bought : VRKEvent;

    private sealed class Refused(string reason) : VRKEvent
    {
        public string Reason => reason;
    }

    private sealed class Buy : ErrorableRequest<Bought, Refused>
    {
        public bool Sends { get; init; } = true;

        public bool IsEnded { get; private set; }

        /// <summary>
        /// The argument is evaluated before the call, so when it throws nothing is written to the
        /// session.
        /// </summary>
        protected override void sendRequest() => Session.Write(Sends ? "buy" : throw new InvalidOperationException("no session"));

        /// <summary>
        /// Records that this was called, which has to happen for a failed request too.
        /// </summary>
        protected override void requestComplete() => IsEnded = true;

        protected override string getErrorMessage(Refused message) => message.Reason;
    }
}
