/*
 * Pins down the basic contract of a command: when its steps are taken, how it waits for what it
 * produces, how it fails, and how the registry tracks it. Some tests run commands through the
 * executor frame by frame, others call MoveNext directly to see what a runner would see. Traced
 * commands record each step with its frame, and their end when the body is left, in the shared
 * trace. In particular, Completed and "ended" are different things: a command can have one without
 * the other.
 */
using vrk.testing;

namespace vrk.core.tests.commands;

public sealed class CommandTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly List<string> trace = [];
    private readonly CommandExecutor executor;

    public CommandTests() => executor = game.AddService<CommandExecutor>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Execute_TakesTheFirstStepAtOnce_AndOneMorePerFrame()
    {
        executor.LogExecutions = true;
        var quick = new Traced(trace, "quick", 0);
        var slow = new Traced(trace, "slow", 2);

        // No frame has run yet, so a command without waits is over before Execute returns.
        Assert.True(CommandUtil.Execute(quick).IsEnded);
        Assert.True(quick.Completed);
        CommandUtil.Execute(slow);
        Assert.Equal((true, false), (slow.Started, slow.Completed));
        game.RunFrames(2);

        Assert.True(slow.Completed);
        // Two waits mean three steps, in frames 0, 1 and 2, and the end falls into the last of
        // them.
        Assert.Equal(["quick0@0", "quick ended", "slow0@0", "slow1@1", "slow2@2", "slow ended"], trace);
        Assert.Equal(["Info: Executing: quick", "Info: Executing: slow"], game.Log);
    }

    [Fact]
    public void Command_ProducesCommandsAndHandles_ToWaitForThem()
    {
        var other = CommandUtil.Execute(new Traced(trace, "other", 2));
        // Produces a command first and then the handle of one that is already running. The wait
        // for the handle ends in frame 2 together with "other", and "main" goes on in that same
        // frame.
        CommandUtil.Execute(new Traced(trace, "main", 2, new Traced(trace, "nested", 1), other));
        game.RunFrames(3);

        Assert.Equal(
            ["other0@0", "main0@0", "nested0@0", "other1@1", "nested1@1", "nested ended", "main1@1",
                "other2@2", "other ended", "main2@2", "main ended"],
            trace);
    }

    [Fact]
    public void Failure_CompletesTheCommand_AndReachesWhoeverStepsIt()
    {
        var failing = new Failing(trace, "f", 1);

        Assert.True(failing.MoveNext());
        // The very exception object thrown in the body comes out, neither wrapped nor replaced.
        Assert.Same(failing.Failure, Assert.Throws<IOException>(() => failing.MoveNext()));

        Assert.True(failing.Completed);
        // The failure is reported once. Stepping again gives false, like any completed command.
        Assert.False(failing.MoveNext());
        Assert.Throws<NotSupportedException>(failing.Reset);
    }

    [Fact]
    public void CompletedBetweenSteps_TheBodyIsNotTouchedAgain()
    {
        var unstarted = new Traced(trace, "a", 1);
        var started = new Traced(trace, "b", 1);
        unstarted.Mark();
        started.MoveNext();
        // Marking completes the command from outside. Its body is neither resumed nor closed,
        // which is why no "b ended" appears in the trace.
        started.Mark();

        Assert.False(unstarted.MoveNext());
        Assert.False(started.MoveNext());
        Assert.False(unstarted.Started);
        Assert.Equal(["b0@0"], trace);
    }

    [Fact]
    public void CurrentBeforeTheFirstStep_IsReportedOnce()
    {
        game.ExpectsErrors = true;
        var command = new Traced(trace, "a", 1);

        Assert.Null(command.Current);
        Assert.Null(command.Current);

        Assert.Equal(["Error: Current was called before MoveNext!"], game.Log);
    }

    /// <summary>However deep it lies, an operation puts right what it changed when whoever runs it goes away.</summary>
    [Fact]
    public void GivenUpCommand_RunsTheFinallyBlocksOfAllItsParts()
    {
        var inner = new Traced(trace, "inner", 5);
        var beside = new Traced(trace, "beside", 5);
        // Buries "inner" under exception handling, a chain, a parallel group and a delay. Stopping
        // the outermost handle must reach through all of these layers.
        var whole = new ExecuteSerial(inner.WithExceptionHandling().Then(new Noop()).AsCommand().With(beside).DelayFor(0));
        game.Add<CommandExecutor>().Execute(whole).Stop();

        Assert.Equal(["inner0@0", "beside0@0", "inner ended", "beside ended"], trace);
        // Being given up is not completion: the finally blocks ran, but the work wasn't done.
        Assert.False(inner.Completed);
        Assert.Empty(CommandRegistry.GetRunningCommands());
        game.RunFrames(2);
        // Four entries as before, so no part is stepped by the executor any longer.
        Assert.Equal(4, trace.Count);
    }

    [Fact]
    public void Registry_ListsWhatIsNotOver_NewestFirst()
    {
        var (pending, running) = (new Traced(trace, "pending", 1), new Traced(trace, "running", 1));
        var done = new Noop();
        running.MoveNext();
        done.MoveNext();
        makeGarbage();
        // The registry must not keep forgotten commands alive, so the one from makeGarbage
        // disappears here.
        GC.Collect();

        var walk = CommandRegistry.GetAllCommands().GetEnumerator();
        walk.MoveNext();
        // Made in the middle of a walk that has already returned "running". The walk goes on to
        // "pending" undisturbed, and the new command shows up in the next one.
        var newest = new Noop();
        walk.MoveNext();
        Assert.Same(pending, walk.Current);
        walk.Dispose();

        Assert.Equal([newest, running, pending], CommandRegistry.GetAllCommands());
        Assert.Equal([newest, pending], CommandRegistry.GetPendingCommands());
        Assert.Equal([running], CommandRegistry.GetRunningCommands());
        // Keeps the finished command reachable to this point, so it is missing from the lists
        // because it is over, not because it was collected.
        GC.KeepAlive(done);
    }

    [Fact]
    public void CommandsMadeOnSeveralThreads_AreAllRegistered()
    {
        // Holds the commands while the threads run, so that a garbage collection can't make the
        // registry's list shorter.
        var made = new Command[1000];
        var threads = new Thread[4];

        for (var t = 0; t < threads.Length; t++)
        {
            // A copy for each thread, since the lambda would otherwise share the changing loop
            // variable. Thread 1 fills 1, 5, 9 and so on, so no two threads write the same slot.
            var first = t;
            threads[t] = new Thread(() =>
            {
                for (var i = first; i < made.Length; i += threads.Length)
                {
                    made[i] = new Noop();
                }
            });
            threads[t].Start();
        }

        Array.ForEach(threads, static thread => thread.Join());

        Assert.Equal(made.Length, CommandRegistry.GetAllCommands().Count());
    }

    /// <summary>
    /// Kept out of the caller's frame: inlined, its reference could survive there and keep the
    /// command from being collected.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private void makeGarbage() => _ = new Traced(trace, "garbage", 1);
}
