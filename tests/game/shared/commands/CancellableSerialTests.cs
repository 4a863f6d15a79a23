/*
 * Checks when a CancellableSerialCommand goes on to its next operation and which status it ends
 * with. Each case runs one operation followed by a Noop that stands for a request, and whether
 * that Noop started shows if the list went on. Commands advance only as the test runs frames of
 * the headless game, so a cancel can be placed exactly between two frames.
 */
using System.Collections;
using vantrel.commands;
using vrk.core.errors;

namespace vantrel.tests.commands;

public sealed class CancellableSerialTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public CancellableSerialTests() => game.AddService<CommandExecutor>();

    public void Dispose() => game.Dispose();

    /// <summary>A list of one operation and a request, cancelled in the second frame or not at all.</summary>
    [Theory]
    [InlineData("wait", false, 0, true)]
    [InlineData("wait", true, -2, false)]
    [InlineData("interruptable", true, -2, false)]
    [InlineData("cancellable", true, 5, false)]
    [InlineData("cancellable that was ready", true, 0, true)]
    [InlineData("failing", false, 7, false)]
    public void OnlySuccess_LetsTheNextOperationStart(string first, bool cancel, int status, bool starts)
    {
        // A plain wait and an interruptable one both end with -2 when cancelled. A cancellable
        // operation decides itself: its own status 5 stops the list, while 0 counts as success and
        // lets the request start.
        IEnumerator operation = first switch
        {
            "wait" => new Wait(0.2f),
            "interruptable" => new Wait(0.2f).WithInterrupt(),
            "cancellable" => new Search { WhenCancelled = 5 },
            "cancellable that was ready" => new Search { WhenCancelled = 0 },
            _ => new Wait(0.1f).Validate(_ => 7),
        };
        var request = new Noop();
        var command = new CancellableSerialCommand([operation, request]);
        CommandUtil.Execute(command);
        // Two frames must be shorter than the waits of 0.2, or the cancel would come after the
        // first operation has ended.
        game.RunFrames(2);

        if (cancel)
        {
            command.RequestCancel();
        }

        game.RunUntil(() => command.Completed);
        // A cancel after the end must leave the status as it is, which the success case with 0
        // shows.
        command.RequestCancel();
        Assert.Equal((status, starts), (command.Status.Code, request.Started));
    }

    [Fact]
    public void CancelledBeforeItStarts_NothingRuns()
    {
        var request = new Noop();
        var command = new CancellableSerialCommand([request]);
        command.RequestCancel();
        CommandUtil.Execute(command);

        // No frame has run: the command is complete as soon as it is executed.
        Assert.Equal((true, -2, false), (command.Completed, command.Status.Code, request.Started));
    }

    /// <summary>
    /// Ends only once it is cancelled, so a case that uses it without a cancel would never
    /// complete. Its Status is the chosen number from the start.
    /// </summary>
    private sealed class Search : Command, ICancellable, IFailable
    {
        private bool cancelled;

        public int WhenCancelled { get; init; }

        public ErrorInfo Status => WhenCancelled;

        public void RequestCancel() => cancelled = true;

        protected override IEnumerator execute() => new Until(() => cancelled);
    }
}
