/*
 * Checks how an endorser passes a request through its subscribed handlers, one after another,
 * until one denies it. The handlers are coroutines run in a headless game. They append their kind
 * to a shared trace when they are asked, and the test compares trace, verdict and elapsed game
 * time once the task has ended.
 */
using System.Collections;
using vrk.core.endorsement;
using vrk.testing;

namespace vrk.core.tests.endorsement;

public sealed class SubscribableEndorserTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Handlers that approve after a second, deny or fail; and who is asked, whether it is denied, and in how many seconds.</summary>
    [Theory]
    [InlineData("", "", false, 0)]
    [InlineData("approves,approves", "approves,approves", false, 2)]
    [InlineData("approves,denies,approves", "approves,denies", true, 2)]
    [InlineData("fails,refuses to start,denies,approves", "fails,refuses to start,denies", true, 2)]
    [InlineData("leaves,approves", "leaves,approves", false, 2)]
    public void Handlers_AreAskedInTurn_UntilOneDenies(string handlers, string asked, bool denied, int seconds)
    {
        game.ExpectsErrors = true;
        var endorser = game.Add<Endorser>();
        var trace = new List<string>();

        foreach (var kind in handlers.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var handler = new Handler(kind, trace, endorser);
            endorser.Subscribe(handler);
            // A second subscription of the same handler must not count, or its kind would stand
            // twice in the trace.
            endorser.Subscribe(handler);
        }

        var request = new Request();
        var task = endorser.Endorse(request);
        game.RunUntil(() => task.IsEnded);

        Assert.Equal(asked, string.Join(',', trace));
        Assert.Equal(denied, request.Denied);
        // Only thinking takes time: in the fourth row "fails" and "denies" take a second each and
        // "refuses to start" none, which gives 2. The tolerance leaves room for whole frames.
        Assert.Equal(seconds, game.Engine.Clock.Now, 0.2);
    }

    [Fact]
    public void NothingToDecide_IsAnError() =>
        Assert.Throws<ArgumentNullException>(() => game.Add<Endorser>().Endorse(null!));

    private sealed class Endorser : SubscribableEndorser<Request>;

    private sealed class Handler(string kind, List<string> trace, Endorser endorser) : IRequestHandler<Request>
    {
        public IEnumerator Handle(Request request)
        {
            trace.Add(kind);
            // Handle is no iterator itself, so this throws during the call, whereas think runs
            // nothing before its first step. The two kinds thus cover a failure before the
            // coroutine exists and one in its middle.
            return kind == "refuses to start" ? throw new InvalidOperationException() : think(request);
        }

        private IEnumerator think(Request request)
        {
            if (kind == "leaves")
            {
                endorser.Unsubscribe(this);
            }

            yield return Pause.Seconds(1);

            if (kind == "fails")
            {
                throw new IOException();
            }

            request.Denied = kind == "denies";
        }
    }
}
