/*
 * Checks how a status travels through chains of operations that can fail. A Request ends with a
 * chosen code or an exception, links such as ThenMaybe and OrElse are wrapped around it, and the
 * outermost link is executed. Code 0 is success, -1 stands for an exception, and other codes are
 * passed on as they are. The trace shows which links ran, the final Status what the chain makes of
 * it.
 */
using System.Collections;
using vrk.core.errors;
using vrk.testing;

namespace vrk.core.tests.commands;

public sealed class FailableTests : IDisposable, IHandleErrorInfo
{
    private const int refused = 2110000;

    private readonly HeadlessGame game = new();
    private readonly List<string> trace = [];

    public FailableTests() => game.AddService<CommandExecutor>();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The test class is the handler given to OrHandleError, so that a handled error lands in the
    /// same trace.
    /// </summary>
    void IHandleErrorInfo.Handle(ErrorInfo error) => trace.Add($"handled {error.Code}");

    /// <summary>The chain ends with this status, having run these parts.</summary>
    [Theory]
    [InlineData("maybe", 0, 0, "then")]
    [InlineData("maybe", refused, refused, "")]
    [InlineData("maybe", -1, -1, "")]
    [InlineData("maybe failing", 0, 7, "then")]
    [InlineData("maybe failing, maybe", 0, 7, "then")]
    [InlineData("maybe, maybe", refused, refused, "")]
    [InlineData("else", 0, 0, "")]
    [InlineData("else", refused, 0, "else 2110000")]
    [InlineData("else", -1, 0, "else -1")]
    [InlineData("else failing", refused, 0, "then")]
    [InlineData("else returning failing", refused, 7, "then")]
    [InlineData("maybe, handled", refused, 0, "handled 2110000")]
    [InlineData("maybe failing, else", 0, 0, "then,else 7")]
    public void Chain_EndsWithStatus(string kind, int outcome, int status, string ran)
    {
        IFailable chain = new Request(outcome, trace);
        // Ends with 7 in its first step, without waiting, so one frame is enough for the whole
        // chain.
        var failing = new Request(7, trace) { Says = "then" };

        // Each link wraps the chain so far. For "maybe failing, else" with outcome 0, the request
        // succeeds, the second one runs and ends with 7, and the else branch traces 7 and leaves
        // 0.
        foreach (var link in kind.Split(", "))
        {
            chain = link switch
            {
                "maybe" => chain.ThenMaybe(() => trace.Add("then")),
                "maybe failing" => chain.ThenMaybe(failing),
                "else" => chain.OrElse(error => trace.Add($"else {error.Code}")),
                "else failing" => chain.OrElse(failing),
                "else returning failing" => chain.OrElse(_ => failing),
                _ => chain.OrHandleError(this),
            };
        }

        Assert.False(CommandUtil.Execute(chain).IsEnded);
        game.RunFrame();

        Assert.True(chain.Completed);
        // A failing command given to OrElse directly leaves 0, whereas one returned by the
        // function brings in its own 7.
        Assert.Equal(status, chain.Status.Code);
        Assert.Equal(ran, string.Join(',', trace));
    }

    [Fact]
    public void HandledException_IsTheStatus_AfterTheValuesBeforeIt()
    {
        var failing = new Failing(trace, "f", 2);
        var safe = failing.WithExceptionHandling();

        Assert.True(safe.MoveNext() && safe.MoveNext());
        // The third step, which throws in the bare command, just ends the wrapped one. The
        // exception is found in the status under code -1.
        Assert.False(safe.MoveNext());
        Assert.Equal(new ErrorInfo { Code = -1, Exception = failing.Failure }, safe.Status);
    }

    [Fact]
    public void Validation_JudgesOnlyWhatSucceeded()
    {
        var good = new Request(0, trace);
        var bad = new Request(refused, trace);
        CommandUtil.Execute(good);
        CommandUtil.Execute(bad);
        game.RunFrame();

        // The validator replaces only a success. The refused request keeps its own code, so the 9
        // is ignored there.
        Assert.Equal(9, good.AndValidate(_ => 9).Status.Code);
        Assert.Equal(refused, bad.AndValidate(_ => 9).Status.Code);
        var logged = bad.ThenMaybeLog("over", loggingEnabled: true);
        CommandUtil.Execute(logged);
        Assert.Equal(refused, logged.Status.Code);
        // The line is logged although the request failed, and the status passes through unchanged.
        Assert.Equal(["Info: over"], game.Log);
    }

    private sealed class Request(int outcome, List<string> trace) : Command, IFailable
    {
        /// <summary>
        /// If set, it is traced and the request ends in its first step. Otherwise the request waits
        /// one frame.
        /// </summary>
        public string? Says { get; init; }

        public ErrorInfo Status { get; private set; }

        protected override IEnumerator execute()
        {
            if (Says is not null)
            {
                trace.Add(Says);
            }
            else
            {
                yield return null;
            }

            // An outcome of -1 throws before the assignment, so Status stays at its default and
            // whoever runs the request has to turn the exception into a status.
            Status = outcome == -1 ? throw new IOException("broken") : outcome;
        }
    }
}
