/*
 * Tests the combinators that join commands into larger ones: sequences, parallel groups, races,
 * repetition and running beside a chain. Each test builds a composite from Traced commands, starts
 * it with CommandUtil.Execute, which takes the first step at once, and then runs frames by hand.
 * The shared trace shows which step ran in which frame, so a combinator that loses or gains a
 * frame between its parts changes the expected list.
 */
using System.Collections;
using vrk.core.commands.higherOrder;
using vrk.testing;

namespace vrk.core.tests.commands;

public sealed class ChainTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly List<string> trace = [];

    public ChainTests() => game.AddService<CommandExecutor>();

    public void Dispose() => game.Dispose();

    /// <summary>The second part starts in the frame in which the first ends, whatever it is.</summary>
    [Theory]
    [InlineData("operation")]
    [InlineData("callback")]
    [InlineData("callback with the command")]
    [InlineData("generator")]
    [InlineData("condition")]
    [InlineData("either")]
    [InlineData("serial")]
    [InlineData("parallel")]
    public void Then_GoesOnInTheSameFrame(string kind)
    {
        var first = new Traced(trace, "a", 1);
        var second = new Traced(trace, "b", 0);
        // A single MoveNext finishes the second command, as it has no waits, so a callback leaves
        // the same trace as a command run by the chain.
        void call() => second.MoveNext();
        // Steps the second command only if the first arrives already completed. Were it passed too
        // early, it would be stepped itself and the trace would differ.
        void callWith(Traced finished) => (finished.Completed ? second : finished).MoveNext();

        // Conditions and generators check Completed as well. In "either" the condition is false by
        // then, so the second branch has to be chosen.
        CommandUtil.Execute(kind switch
        {
            "operation" => first.Then(second),
            "callback" => first.Then(call),
            "callback with the command" => first.Then(callWith),
            "generator" => first.Then(finished => finished.Completed ? second : null!),
            "condition" => first.Then(finished => finished.Completed, call),
            "either" => first.ThenEither(finished => !finished.Completed, finished => finished.Mark(), callWith),
            "serial" => new ExecuteSerial(first, second),
            _ => first.ThenParallel(second),
        });
        Assert.Equal(["a0@0"], trace);
        game.RunFrame();

        Assert.Equal(["a0@0", "a1@1", "a ended", "b0@1", "b ended"], trace);
    }

    [Fact]
    public void Then_PassesOverWhatIsMissing()
    {
        // A null on either side is passed over: Then can be called on a missing operation and
        // accepts one as its argument.
        CommandUtil.Execute(((IEnumerator?)null).Then(new Traced(trace, "a", 0)).Then((IEnumerator?)null));
        CommandUtil.Execute(new Noop().Then(_ => false, () => trace.Add("never")));
        var alone = new Noop();

        Assert.Equal(["a0@0", "a ended"], trace);
        // With nothing to add, the command itself comes back and not a wrapper.
        Assert.Same(alone, alone.With(null));
        Assert.Same(alone, alone.ThenLog("unsaid", loggingEnabled: false));
    }

    [Fact]
    public void Parallel_CompletesWithItsLastCommand()
    {
        var parts = new List<Command>();
        var group = parts.Parallel();
        // The group was made from a still empty list. Parts added before execution count, so the
        // list must not be copied when the group is made.
        parts.AddRange([new Traced(trace, "a", 2), new Traced(trace, "b", 1)]);
        Assert.Equal("ExecuteParallel: Not yet executing.", group.ToString());

        CommandUtil.Execute(group);
        Assert.Equal("ExecuteParallel: a, b", group.ToString());
        game.RunFrame();
        // After one frame "b" with its single wait is over, but "a" needs two.
        Assert.False(group.Completed);
        game.RunFrames(2);
        Assert.True(group.Completed);

        Assert.True(CommandUtil.Execute(new Noop().With(new Noop())).IsEnded);
    }

    [Fact]
    public void Async_RunsOnBesideTheChain()
    {
        var inner = new Traced(trace, "a", 1);
        var started = inner.AsAsync();

        // The chain treats the wrapper as finished right after its first step, so "next" is traced
        // in frame 0. AsyncCompleted follows the inner command, which ends in frame 1.
        Assert.True(CommandUtil.Execute(started.Then(() => trace.Add("next"))).IsEnded);
        Assert.False(started.AsyncCompleted);
        game.RunFrame();

        Assert.True(started.AsyncCompleted);
        Assert.Equal(["a0@0", "next", "a1@1", "a ended"], trace);
    }

    [Theory]
    [InlineData(2, 1, "b wins@2")]
    [InlineData(1, 1, "a wins@2")]
    [InlineData(0, 1, "a wins@0")]
    public void Junction_GoesOnWithTheFirstToComplete(int a, int b, string expected)
    {
        var others = new List<string>();
        // Built when its source has completed, and names that source, so the trace tells which
        // branch went on. In a tie the one listed first wins.
        Command win(Traced source) => new AtomicAction(() => trace.Add($"{source} wins@{Time.Frame}"));
        CommandUtil.Execute(new Junction([Generator.Gen(new Traced(others, "a", a), win), Generator.Gen(new Traced(others, "b", b), win)]));
        game.RunFrames(4);

        Assert.Equal([expected], trace);
        // The loser isn't stopped, only its follow-up is left out. A command with n waits traces n
        // + 1 steps and its end, so 2 and 1 give 4 + 3 = 7 entries.
        Assert.Equal(a + b + 4, others.Count);
    }

    [Fact]
    public void Repeat_StartsTheNextCommandInTheSameFrame()
    {
        var made = 0;
        // The factory is called anew for each round, which the counter in the name makes visible:
        // "1:" starts in frame 1, where "0:" ends.
        CommandUtil.Execute(HigherOrder.Repeat(() => new Traced(trace, $"{made++}:", 1)));
        game.RunFrame();

        Assert.Equal(["0:0@0", "0:1@1", "0: ended", "1:0@1"], trace);
    }

    [Fact]
    public void Commands_AreNamedByTheirParts()
    {
        Assert.Equal("ExecuteSerial: (a, Noop)", new ExecuteSerial(new Traced(trace, "a", 0), new Noop()).ToString());
        Assert.Equal("AtomicAction: Dispose from ChainTests", new AtomicAction(Dispose).ToString());
        Assert.Equal("Until: isOver from ChainTests", new Until(isOver).ToString());
    }

    /// <summary>
    /// A named method, because the expected text contains its name. Only ToString is called, so the
    /// returned value plays no part.
    /// </summary>
    private static bool isOver() => true;
}
