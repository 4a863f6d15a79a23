/*
 * Checks the path of an error from the log to the registered handlers. Errors may be logged on any
 * thread, but they are gathered and handed out only when the game runs a frame. Equal errors are
 * folded together, and a context describing the game goes with each report. Nested Reports
 * handlers record what arrives or throw, to show how the reporter copes with either.
 */
using System.ComponentModel;
using vrk.core.application;
using vrk.core.logging;
using vrk.core.networking;
using vrk.core.tests.commands;
using vrk.testing;

namespace vrk.core.tests.logging;

public sealed class ClientErrorReporterTests : IDisposable
{
    private readonly HeadlessGame game = new() { ExpectsErrors = true };
    private readonly ClientErrorReporter reporter;
    private readonly Reports reports = new();

    public ClientErrorReporterTests()
    {
        reporter = game.AddService<ClientErrorReporter>();
        reporter.RegisterErrorHandler(reports);
        // Registered twice on purpose: the tests expect each report once, so the second call must
        // add nothing.
        reporter.RegisterErrorHandler(reports);
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void EqualErrorsOfAThread_AreOneReport_OnTheMainThread()
    {
        // A hundred equal errors make one report, the warning makes none, and the exception that
        // escapes the thread is reported with its type.
        var worker = Background.StartThread("worker", () =>
        {
            for (var i = 0; i < 100; i++)
            {
                fail("lost");
            }

            Log.Warning("not reported");
            throw new IOException("escaped");
        });
        worker.Join();
        // The worker has ended, yet nothing is handed out before a frame runs.
        Assert.Empty(reports.Messages);
        game.RunFrames(2);

        Assert.Equal(["lost", "IOException: escaped"], reports.Messages);
        // The stack is that of the call that logged, not of the frame that reports it.
        Assert.Contains(nameof(fail), reports.Stacks[0]);
        Assert.Single(reports.Contexts.Distinct());
    }

    /// <summary>Errors so many seconds apart, for a minute.</summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(12, 5)]
    public void RecurringError_IsReportedAgainAfterAPause(int seconds, int expected)
    {
        for (var second = 0; second < 60; second++)
        {
            if (second % seconds == 0)
            {
                fail("again");
            }

            game.RunFrame(1);
        }

        Assert.Equal(Enumerable.Repeat("again", expected), reports.Messages);
    }

    [Fact]
    public void FailingHandler_IsReportedOnce_AndDelaysTheRestByAFrame()
    {
        var failing = new Reports { Fails = true };
        var last = new Reports();
        reporter.RegisterErrorHandler(failing);
        reporter.RegisterErrorHandler(last);
        fail("a");
        fail("b");
        game.RunFrame();
        // Handlers run in the order of registration. The first gets a, the second throws, and so
        // the third is not reached and b waits for a later frame.
        Assert.Equal(["a"], reports.Messages);

        game.RunFrames(5);
        // The handler's own exception is reported too, but once, although it throws for each
        // report; otherwise the reports would feed themselves.
        Assert.Equal(["a", "b", "IOException: handler"], reports.Messages);
        Assert.Empty(last.Messages);

        reporter.RemoveErrorHandler(failing);
        fail("c");
        game.RunFrame();
        Assert.Equal(["c"], last.Messages);
    }

    /// <summary>
    /// Without a network service the latency line is missing, and a getter that throws reads as not
    /// connected instead of spoiling the report.
    /// </summary>
    [Theory]
    [InlineData(null, "")]
    [InlineData(40, "Latency Average: 40, \n")]
    [InlineData(-2, "Latency Average: Not connected, \n")]
    public void Context_TellsWhatTheGameWasDoing(int? latency, string line)
    {
        var running = new Traced([], "running", 9);
        // The first step makes this command a running one; the other is never advanced and stays
        // pending.
        running.MoveNext();
        var pending = new Traced([], "pending", 9);

        if (latency is { } value)
        {
            game.AddService<Network>().Latency = value;
        }

        fail("x");
        game.RunFrame();

        Assert.Equal(
            $"Active Scene: , \n{line}\nRunning Commands: running, \n\nPending Commands: pending, \n\n{VRKApplication.Description}",
            Assert.Single(reports.Contexts));
        // A local may be collected after its last use, so both commands are kept reachable until
        // the report has listed them.
        GC.KeepAlive(running);
        GC.KeepAlive(pending);
    }

    [Fact]
    public void Logger_WritesToTheEnginesLog()
    {
        ILogger logger = KorrinLogger.Instance;
        // The number keeps its point, and without arguments braces are left as they are. The
        // Assert level writes nothing, and an undefined level throws.
        logger.Log(LogLevel.Warning, "{0} of {1}", 1.5, "two");
        logger.Log(LogLevel.Assert, "nothing");
        logger.Log(LogLevel.Exception, "odd {0}");
        Assert.Throws<InvalidEnumArgumentException>(() => logger.Log((LogLevel)9, ""));

        Assert.Equal(["Warning: 1.5 of two", "Exception: Exception: odd {0}"], game.Log);
    }

    /// <summary>
    /// One shared method gives the errors a common origin and a name to look for in the stack.
    /// </summary>
    private static void fail(string message) => Log.Error(message);

    private sealed class Reports : IClientErrorHandler
    {
        public readonly List<string> Messages = [];
        public readonly List<string> Stacks = [];
        public readonly List<string> Contexts = [];

        public bool Fails { get; init; }

        /// <summary>
        /// Throws before recording, so a failing handler's lists stay empty. Otherwise the three
        /// lists grow together, and one index means one report.
        /// </summary>
        public void HandleError(string errorMessage, string stackTrace, string additionalInfo)
        {
            if (Fails)
            {
                throw new IOException("handler");
            }

            Messages.Add(errorMessage);
            Stacks.Add(stackTrace);
            Contexts.Add(additionalInfo);
        }
    }

    private sealed class Network : NetworkStatusProvider
    {
        public int Latency { get; set; }

        /// <summary>
        /// -2 is this test's own sign for a getter that throws.
        /// </summary>
        public override int LatencyAverage => Latency == -2 ? throw new InvalidOperationException() : Latency;
    }
}
