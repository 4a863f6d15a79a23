/*
 * Tests the queue that runs commands one after another. The constructor sets up the executor and
 * the queue and lets one frame pass, which is why the traces begin in frame 1. Enqueueing into an
 * idle queue takes the first step of the command within the call, while later commands wait until
 * the current one has ended. The tests then run frames, pause, clear or deactivate the queue, and
 * compare the shared trace of steps and frames.
 */
using vrk.core.match.commands;
using vrk.testing;

namespace vrk.core.tests.commands;

public sealed class CommandQueueTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly List<string> trace = [];
    private readonly CommandExecutor executor;
    private readonly PauseableCommandQueue queue;

    public CommandQueueTests()
    {
        executor = game.AddService<CommandExecutor>();
        queue = game.AddService<PauseableCommandQueue>();
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneAfterAnother_EachInTheFrameInWhichTheOneBeforeFinished()
    {
        var first = new Traced(trace, "a", 1);
        var second = new Traced(trace, "b", 0);
        CommandUtil.Enqueue(first);
        CommandUtil.Enqueue(second);
        CommandUtil.Enqueue(new Traced(trace, "c", 1));

        Assert.Equal(["a0@1"], trace);
        // Count covers the two commands that wait, without the running one. Contains finds the
        // running one as well.
        Assert.Equal((true, 2), (queue.Active, queue.Count));
        Assert.True(queue.Contains(first) && queue.Contains(second));
        game.RunFrames(3);

        // The first step was taken after the tasks of its frame, so what it produced is handed on in the next.
        Assert.Equal(["a0@1", "a1@3", "a ended", "b0@3", "b ended", "c0@3", "c1@4", "c ended"], trace);
        // A command that has ended is no longer contained, and an empty queue is not active.
        Assert.False(queue.Active || queue.Contains(first));
    }

    [Fact]
    public void CommandThatFinishesAtOnce_LeavesAnIdleQueueIdle()
    {
        queue.Enqueue(new Traced(trace, "a", 0));

        Assert.Equal(["a0@1", "a ended"], trace);
        // The command ended within Enqueue, so nothing may be left behind as current, or the queue
        // would look busy.
        Assert.Null(queue.CurrentCommand);
        Assert.False(queue.Active);
    }

    [Theory]
    [InlineData(0, new[] { "a0@1", "a ended", "b0@2", "b1@3", "b ended" })]
    [InlineData(1, new[] { "a0@1", "a1@3", "a ended", "b0@3", "b1@4", "b ended" })]
    public void CommandThatEnqueuesAnotherInItsFirstStep_GoesOnBeforeIt(int waits, string[] expected)
    {
        // "b" is enqueued while "a" is still in its first step and must not start inside it. If
        // "a" ends in that step, "b" starts in frame 2, otherwise in frame 3, where "a" ends.
        queue.Enqueue(new Leading(trace, "a", waits, () => queue.Enqueue(new Traced(trace, "b", 1))));
        game.RunFrames(4);

        Assert.Equal(expected, trace);
        Assert.False(queue.Active);
    }

    /// <summary>Also when it is an operation that the command produced.</summary>
    [Fact]
    public void FailingCommand_DoesNotStopTheQueue()
    {
        game.ExpectsErrors = true;
        queue.Enqueue(new Traced(trace, "a", 1));
        queue.Enqueue(new Failing(trace, "f", 0));
        // Here the failure lies in an operation that "b" waits for. "b" is not failed by it and
        // takes its next step in frame 4.
        queue.Enqueue(new Traced(trace, "b", 1, new Failing(trace, "g", 0)));
        queue.Enqueue(new Traced(trace, "c", 0));
        game.RunFrames(3);

        Assert.Equal(
            ["a0@1", "a1@3", "a ended", "f0@3", "f ended", "b0@3", "g0@3", "g ended", "b1@4", "b ended", "c0@4", "c ended"], trace);
        Assert.Equal(["Exception: IOException: broken", "Exception: IOException: broken"], game.Log);
    }

    [Fact]
    public void PausedQueue_TakesNothingUp_ButRunsOn()
    {
        // The pause holds back only commands that have to wait. "a" meets an idle queue, so it
        // starts at once and runs to its end, while "b" stays queued.
        queue.IsDequeuePaused = true;
        queue.Enqueue(new Traced(trace, "a", 1));
        queue.Enqueue(new Traced(trace, "b", 0));
        game.RunFrames(5);
        Assert.Equal(["a0@1", "a1@3", "a ended"], trace);

        queue.IsDequeuePaused = false;
        game.RunFrame();
        // One frame in the constructor, five during the pause and one after it make frame 7.
        Assert.Equal("b0@7", trace[3]);
    }

    [Fact]
    public void ClearedAndCompletedCommands_NeverStart()
    {
        var skipped = new Traced(trace, "skipped", 1);
        queue.Enqueue(new Traced(trace, "a", 1));
        queue.Enqueue(new Traced(trace, "dropped", 1));
        // Drops "dropped", which waits, but leaves the running "a" alone.
        queue.Clear();
        queue.Enqueue(skipped);
        queue.Enqueue(new Traced(trace, "b", 0));
        // Completed from outside while it waits, so its turn is passed over and "b" starts in the
        // frame in which "a" ends.
        skipped.Mark();
        game.RunFrames(2);

        Assert.Equal(["a0@1", "a1@3", "a ended", "b0@3", "b ended"], trace);
    }

    [Fact]
    public void DeactivatedQueue_GivesItsCommandUp_AndGoesOnWhenItIsBack()
    {
        queue.Enqueue(new Traced(trace, "a", 9));
        queue.Enqueue(new Traced(trace, "b", 0));
        game.RunFrame();
        queue.SetActive(false);
        // "a" is ended within SetActive, long before its nine waits are over.
        Assert.Equal(["a0@1", "a ended"], trace);

        queue.SetActive(true);
        // No frame has run since: activating the queue takes up "b" at once. The command given up
        // is not resumed.
        Assert.Equal(["a0@1", "a ended", "b0@2", "b ended"], trace);
    }

    [Fact]
    public void LoggedCommands_NameTheirClassOrTheirParts()
    {
        executor.LogExecutions = true;
        queue.Enqueue(new Noop());
        queue.Enqueue(new Sequence("fight", new Noop(), new Sequence("death", new Noop())));

        // A command without a text of its own is logged by its full class name. A sequence is
        // written as a tree, two spaces deeper per level.
        Assert.Equal(
            ["Info: Executing: vrk.core.commands.Noop.", "Info: Executing:\nfight\n  Noop\n  death\n    Noop\n"], game.Log);
    }

    /// <summary>
    /// Calls begin as soon as execute() is called, ahead of the body's own first step, so whatever
    /// begin enqueues arrives while this command is still starting.
    /// </summary>
    private sealed class Leading(List<string> trace, string name, int waits, Action begin) : Traced(trace, name, waits)
    {
        protected override System.Collections.IEnumerator execute()
        {
            begin();
            return base.execute();
        }
    }

    private sealed class Sequence(string name, params Command[] parts) : SequenceCommand(parts)
    {
        public override string ToString() => name;

        protected override System.Collections.IEnumerator execute()
        {
            // Ends at once without stepping the parts, which matter only for the logged tree.
            yield break;
        }
    }
}
