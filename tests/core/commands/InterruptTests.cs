/*
 * Tests commands that can be cut short, and what must hold afterwards: everything they ran is
 * closed, whoever waited goes on, and borrowed state is given back. Wrappers such as WithInterrupt
 * and InterruptAfter are put around helper commands, run on the executor, and then interrupted by
 * hand, by the clock, by a condition or from within. An interrupted command counts as completed
 * and carries status -2, while an operation that ended first keeps its own status. The helper
 * classes at the end write to the shared trace, so that the order of closing can be compared too.
 */
using System.Collections;
using vrk.core.errors;
using vrk.core.input.contexts;
using vrk.core.testing;
using vrk.engine.animation;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.commands;

public sealed class InterruptTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly List<string> trace = [];

    public InterruptTests() => game.AddService<CommandExecutor>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Interrupt_GivesUpAllThatTheOperationRuns_Once()
    {
        var receiver = new Receiver(trace);
        var command = receiver.WithInterrupt();
        CommandUtil.Execute(command);
        game.RunFrame();

        command.Interrupt();
        // The second call must do nothing, so "told" appears once in the trace.
        command.Interrupt();
        Assert.Equal((true, true, -2), (command.Interrupted, command.Completed, command.Status.Code));
        game.RunFrames(2);

        // The receiver hears of the interrupt before anything is closed. Then the parts are closed
        // from the inside out, and the receiver's own finally block comes last.
        Assert.Equal(["nested0@0", "beside0@0", "nested1@1", "beside1@1", "told", "nested ended", "beside ended", "receiver ended"], trace);
        Assert.Empty(CommandRegistry.GetRunningCommands());
    }

    /// <summary>What was interrupted may have waited for something that never comes. Those who waited for it don't.</summary>
    [Theory]
    [InlineData("a time")]
    [InlineData("a task")]
    [InlineData("a background task")]
    public void WhoeverWaitsForAnInterruptedCommand_GoesOnInTheNextFrame(string waitsFor)
    {
        // A condition that never comes true, so without the interrupt the wait would have no end.
        var never = new Until(static () => false);
        object wait = waitsFor switch
        {
            "a time" => Pause.Seconds(1000),
            "a task" => CommandUtil.Execute(never),
            _ => new TaskCompletionSource().Task,
        };
        // The wait lies two levels down, which shows that the outer sequence isn't held up by
        // whatever the innermost part was waiting for.
        var command = new Traced(trace, "a", 1, new Traced(trace, "nested", 1, wait)).WithInterrupt();
        CommandUtil.Execute(new ExecuteSerial(command, new Traced(trace, "next", 0)));
        game.RunFrames(3);

        // Called between frames 3 and 4. The parts are closed here, and the sequence notices in
        // frame 4, where "next" starts.
        command.Interrupt();
        game.RunFrame();

        Assert.Equal(["a0@0", "nested0@0", "nested ended", "a ended", "next0@4", "next ended"], trace);
    }

    [Fact]
    public void AnException_FailsWhatRunsTheCommandOnTheExecutor()
    {
        game.ExpectsErrors = true;
        // Each of these wrappers runs the failing command in its own way. With is tried with the
        // failing command on either side, as both must report.
        Func<Command, IEnumerator>[] ways =
        [
            static failing => failing.InterruptAfter(9),
            static failing => failing.WithInterruptOnAction(static () => false),
            static failing => failing.WarningAfter(9, ""),
            static failing => failing.With(new Noop()),
            static failing => new Noop().With(failing),
        ];

        foreach (var way in ways)
        {
            var failing = new Failing(trace, "a", 1);
            // The callback runs only after a success, so the test fails if a wrapper swallows the
            // exception.
            var chain = way(failing).ThenMaybe(static () => Assert.Fail("It has not succeeded."));
            CommandUtil.Execute(chain);
            game.RunUntil(() => chain.Completed);

            // Code and exception both count: the status must carry the exception object thrown in
            // the body.
            Assert.Equal(new ErrorInfo { Code = -1, Exception = failing.Failure }, chain.Status);
        }
    }

    [Fact]
    public void InterruptFromWithin_WaitsForTheStepToEnd()
    {
        // Declared ahead of the iterator that uses it. The iterator's body runs only once it is
        // stepped, by which time the command has been assigned.
        InterruptableCommand? command = null;

        IEnumerator cutting()
        {
            try
            {
                // A running iterator can't be closed from inside its own step. The step therefore
                // goes on to its next yield, "cut" is still traced, and only then does the finally
                // block run.
                command!.Interrupt();
                trace.Add("cut");
                yield return null;
                trace.Add("never");
            }
            finally
            {
                trace.Add("ended");
            }
        }

        command = new Producing(cutting()).WithInterrupt();

        // The interrupt takes effect within the first step, so no frame is needed.
        Assert.True(CommandUtil.Execute(command).IsEnded);
        Assert.Equal(["cut", "ended"], trace);
        Assert.Equal(-2, command.Status.Code);
    }

    [Fact]
    public void InterruptAfterCompletion_ChangesNothing()
    {
        var failed = new FailsLater(trace, 1).WithInterrupt();
        var unstarted = new Traced(trace, "never", 1).WithInterrupt();
        CommandUtil.Execute(failed);
        game.RunFrame();
        // The operation has already ended with 7, so the interrupt is ignored and the status is
        // kept.
        failed.Interrupt();
        // Before the start an interrupt does count: the command is completed, and executing it
        // later never touches its body.
        unstarted.Interrupt();
        CommandUtil.Execute(unstarted);

        Assert.Equal((false, 7), (failed.Interrupted, failed.Status.Code));
        Assert.Equal((true, false), (unstarted.Completed, unstarted.Started));
        Assert.DoesNotContain("never0@1", trace);
    }

    /// <summary>An operation of so many frames, interrupted by the clock or a condition, ends with this status in this frame.</summary>
    [Theory]
    [InlineData("after 0.2 s", 3, 7, 4)]
    [InlineData("after 0.2 s", 30, -2, 6)]
    [InlineData("after 0 s", 30, -2, 0)]
    [InlineData("after 0 s", 0, 7, 0)]
    [InlineData("when true", 30, -2, 1)]
    [InlineData("when true", 0, 7, 0)]
    [InlineData("when false", 3, 7, 4)]
    public void Interruption_ComesAtItsTime(string when, int frames, int status, int completedIn)
    {
        // An operation of 0 frames ends in its first step and so keeps its 7, even against a limit
        // of 0 s or a condition that is true from the start. Of 30 frames, the limit of 0 s cuts
        // it off in frame 0 and the condition in frame 1.
        var operation = new FailsLater(trace, frames);
        var command = when.StartsWith("after")
            ? operation.InterruptAfter(when == "after 0 s" ? 0 : 0.2f)
            : operation.WithInterruptOnAction(() => when == "when true");
        Assert.True(command.Status.Succeeded || frames == 0);

        CommandUtil.Execute(command);
        game.RunUntil(() => command.Completed);

        Assert.Equal((status, completedIn), (command.Status.Code, game.Engine.Clock.Frame));
        // The finally block has run by the time the command counts as completed, whether it ended
        // by itself or was cut off.
        Assert.Equal("operation ended", trace[^1]);
    }

    /// <summary>Most operations wait for the game server, and whoever is cut off from it hasn't waited in vain.</summary>
    [Fact]
    public void NoTimeRunsOut_WhileTheLineIsDown()
    {
        var session = game.AddService<FakeSession>();
        var wait = new Until(static () => false).InterruptAfter(0.19f);
        CommandUtil.Execute(wait);
        game.RunFrames(3);
        // The clock of the limit stands still from here on. 100 of the 106 frames don't count,
        // which leaves the 6 that 0.19 s takes.
        session.IsLineBroken = true;
        game.RunFrames(100);
        session.IsLineBroken = false;
        game.RunUntil(() => wait.Completed);

        Assert.Equal((-2, 106), (wait.Status.Code, game.Engine.Clock.Frame));
    }

    /// <summary>As when a laptop is closed for a while, or has too little memory. The answer may be there, and was not heard yet.</summary>
    [Fact]
    public void NoTimeRunsOut_WhileTheMachineStandsStill()
    {
        var isAnswered = false;
        var wait = new Until(() => isAnswered).InterruptAfter(10);
        CommandUtil.Execute(wait);
        // A single frame of 60 s, far more than the limit of 10 s. It must not use up the time by
        // itself, because the answer is only looked at in the next frame.
        game.RunFrame(60);
        isAnswered = true;
        game.RunUntil(() => wait.Completed);

        Assert.True(wait.Status.Succeeded);
    }

    [Fact]
    public void Warning_IsLoggedOnce_AndStopsNothing()
    {
        var command = new Traced(trace, "a", 10).WarningAfter(0.1f, "slow");
        CommandUtil.Execute(command);
        // Ends after two frames, before its time is up, so its message must not appear at all.
        CommandUtil.Execute(new Traced(trace, "b", 2).WarningAfter(0.1f, "not said", asError: true));
        game.RunUntil(() => command.Completed);

        Assert.Equal(["Warning: slow"], game.Log);
        // The last step is reached, so the warning did not cut the operation short.
        Assert.Contains("a10@10", trace);
    }

    /// <summary>What a command holds while an operation runs is as before once that has ended, in whatever way.</summary>
    [Theory]
    [InlineData("spinner", "finished")]
    [InlineData("spinner", "failed")]
    [InlineData("spinner", "interrupted")]
    [InlineData("parameter", "finished")]
    [InlineData("parameter", "failed")]
    [InlineData("parameter", "interrupted")]
    [InlineData("input", "finished")]
    [InlineData("input", "failed")]
    [InlineData("input", "interrupted")]
    public void ScopedCommand_RestoresWhatItChanged(string scope, string end)
    {
        game.ExpectsErrors = true;
        var spinner = new SceneObject("spinner");
        spinner.SetActive(false);
        var animator = game.Add<Animator>();
        // The parameter "busy" is declared here, which gives the command something to set and the
        // check something to read.
        animator.Controller = new AnimatorController { Bools = { "busy" }, States = { new AnimatorController.State { Name = "idle" } } };
        var inputs = game.Add<EventSystem>().Object.AddComponent<InputContextManager>();
        Command operation = end == "failed" ? new Failing(trace, "a", 3) : new Traced(trace, "a", 3);

        // Pairs the wrapped command with a way to ask whether its effect is in force, so the same
        // steps below serve for all three scopes.
        var (scoped, isHeld) = scope switch
        {
            "spinner" => (new Producing(operation).WithActivatedObject(spinner), () => spinner.ActiveSelf),
            "parameter" => (operation.WithAnimationParameter(animator, "busy", state: true), () => animator.GetBool("busy")),
            _ => (operation.WithBlockingInputContext(), (Func<bool>)(() => inputs.ActiveContext is { SuppressGlobalInput: true })),
        };
        var command = scoped.WithInterrupt();
        CommandUtil.Execute(command);
        game.RunFrame();
        // One frame in, the operation with its three waits is still running, so the change must be
        // visible. Without this check, a wrapper that does nothing would pass.
        Assert.True(isHeld());

        if (end == "interrupted")
        {
            command.Interrupt();
        }

        game.RunUntil(() => command.Completed);
        // An exception or an interrupt leaves the operation before its last line, so the state can
        // be restored only if the wrapper cleans up on those ways out as well.
        Assert.False(isHeld());
    }

    [Fact]
    public void Spinner_ShowsOnlyForWhatTakesLong()
    {
        var spinner = new SceneObject("spinner");
        spinner.SetActive(false);
        // The delay counts from the start of the command. The spinner is still hidden after three
        // frames and shown after the fourth, while the operation goes on for nine.
        CommandUtil.Execute(new Producing(new Traced(trace, "a", 9)).WithActivatedObject(spinner, after: 0.1f));

        game.RunFrames(3);
        Assert.False(spinner.ActiveSelf);
        game.RunFrame();
        Assert.True(spinner.ActiveSelf);
    }

    [Fact]
    public void WithoutEventSystem_NothingIsBlocked_AndTheCommandRuns()
    {
        // No EventSystem has been added here, so there is no input to block. The command still has
        // to run, and in the same frame.
        CommandUtil.Execute(new Traced(trace, "a", 0).WithBlockingInputContext());
        Assert.Equal(["a0@0", "a ended"], trace);
    }

    [Fact]
    public void ShownObject_IsWaitedForUntilItIsHidden()
    {
        var prompt = new SceneObject("prompt", new SceneObject("parent").Transform);
        prompt.SetActive(false);
        var command = new ShowObject(prompt);
        CommandUtil.Execute(command);
        game.RunFrame();
        Assert.Equal((true, false), (prompt.ActiveSelf, command.Completed));

        // Hides the prompt through its parent and leaves its own flag alone, so the command has to
        // judge by whether the prompt is active in the hierarchy.
        prompt.Transform.Parent!.Object.SetActive(false);
        game.RunFrame();
        Assert.True(command.Completed);
    }

    [Theory]
    [InlineData(FreeMemoryCommand.FreeMemoryOptions.None, true)]
    [InlineData(FreeMemoryCommand.FreeMemoryOptions.GarbageCollect, true)]
    [InlineData(FreeMemoryCommand.FreeMemoryOptions.UnloadUnusedResources, false)]
    public void FreedMemory_HoldsNoListenersOfDestroyedObjects(FreeMemoryCommand.FreeMemoryOptions options, bool atOnce)
    {
        var dispatcher = game.AddService<EventDispatcher>();
        dispatcher.AddListener<VRKEvent>(game.Add<Deaf>("listener").Hear, this);
        // Destroyed without having removed its listener, so the dispatcher still holds a delegate
        // to a dead component.
        game.Engine.Scenes.AllRoots().Find(static root => root.Name == "listener").DestroyNow();

        var command = new FreeMemoryCommand(options);
        CommandUtil.Execute(command);
        // Unloading resources takes longer than the first step, the other two options don't.
        Assert.Equal(atOnce, command.Completed);
        game.WaitForThreads(() => command.Completed);

        // Expected for each option, None included: clearing out dead listeners doesn't depend on
        // what else is freed.
        Assert.Equal(["Warning: Event listener (Deaf from InterruptTests) of type VRKEvent was not removed!"], game.Log);
    }

    /// <summary>Leaves what it runs to whoever runs it.</summary>
    private sealed class Producing(params IEnumerator[] parts) : Command
    {
        /// <summary>
        /// The enumerator of the array hands out each part as a value and steps none of them, so
        /// the runner has to recognise and run what it is given.
        /// </summary>
        protected override IEnumerator execute() => parts.GetEnumerator();
    }

    private sealed class Receiver(List<string> trace) : Command, IReceivesInterrupt
    {
        public void Interrupted() => trace.Add("told");

        protected override IEnumerator execute()
        {
            try
            {
                // Both parts last far longer than the test, so their "ended" entries can come only
                // from the interrupt.
                yield return new Traced(trace, "nested", 9).With(new Traced(trace, "beside", 9));
            }
            finally
            {
                trace.Add("receiver ended");
            }
        }
    }

    /// <summary>
    /// Ends with 7 after the given number of frames, or in its first step for 0. If it is cut off
    /// earlier, the assignment is skipped, so a -2 has to come from the wrapper.
    /// </summary>
    private sealed class FailsLater(List<string> trace, int frames) : Command, IFailable
    {
        public ErrorInfo Status { get; private set; }

        protected override IEnumerator execute()
        {
            try
            {
                for (var i = 0; i < frames; i++)
                {
                    yield return null;
                }

                Status = 7;
            }
            finally
            {
                trace.Add("operation ended");
            }
        }
    }

    private sealed class Deaf : Component
    {
        /// <summary>
        /// An instance method, so that the registered delegate refers to the component. What it
        /// does is irrelevant, since no event is raised.
        /// </summary>
        public void Hear(VRKEvent raised)
        {
        }
    }
}
