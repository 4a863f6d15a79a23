/*
 * Runs named changes through the command services and checks which are applied, and in what order.
 * Each Change adds its name to the shared list when it is applied, so that list is the record the
 * tests read. They cover changes executed out of order, parts of a sequence that fail or are never
 * run, and a queue that is cleared.
 */
using System.Collections;
using vantrel.match.flow;
using vrk.core.match;

namespace vantrel.match.tests.flow;

/// <summary>However long each change takes to be shown, the match changes in the order in which the server told it.</summary>
public sealed class OrderOfChangesTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly TemporallyEnforcedCommandQueue changes;
    private readonly MatchCommandQueue queue;
    private readonly EntityID card = new(Guid.NewGuid());
    private readonly List<string> seen = [];

    public OrderOfChangesTests()
    {
        game.AddService<CommandExecutor>();
        changes = game.AddService<TemporallyEnforcedCommandQueue>();
        queue = game.AddService<MatchCommandQueue>();
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Changes_WaitForThoseBefore_AttributesOnlyForTheirOwn()
    {
        // The told order is that of construction, left to right, since execution below is
        // reversed. The first and third share an entity, the fourth has its own, and the other two
        // have none.
        Change[] told = [change("a1", card), change("move"), change("a2", card), change("b", new EntityID(Guid.NewGuid())), change("gone")];

        // Shown side by side, the last one first.
        foreach (var one in told.Reverse())
        {
            CommandUtil.Execute(one);
        }

        game.RunFrames(3);
        // Here gone and b come after move, and a2 after a1, but move doesn't wait for a1, nor gone
        // for a2 and b.
        Assert.Equal(["move", "a1", "gone", "b", "a2"], seen);
    }

    /// <summary>Neither what fails nor what a sequence leaves out may hold up the match.</summary>
    [Fact]
    public void FailingAndForgottenChanges_HoldUpNothing()
    {
        game.ExpectsErrors = true;
        queue.Enqueue(new Forgetful([change("fails", fails: true), change("forgotten"), change("also", card)]));
        queue.Enqueue(change("next"));
        game.RunFrames(4);
        // Sorted, because the order between also and forgotten isn't what counts; next must still
        // be last.
        Assert.Equal(["also", "forgotten", "next"], seen.Order());
        Assert.Equal("next", seen[^1]);
    }

    [Fact]
    public void ClearedQueue_LeavesNothingForTheNextGame()
    {
        var (shown, beside) = (change("shown"), change("beside"));
        queue.Enqueue(new Wait(1000).AsCommand());
        queue.Enqueue(shown);
        CommandUtil.Execute(beside);
        game.RunFrame();
        queue.Clear();
        Assert.False(queue.Active);

        queue.Enqueue(change("next"));
        game.RunFrames(3);
        Assert.Equal(["next"], seen);
        // It counts as completed although its name was never added, so whoever waits for it isn't
        // left hanging.
        Assert.True(beside.Completed);
    }

    private Change change(string name, EntityID? entity = null, bool fails = false) => new(name, entity, fails, seen);

    private sealed class Change(string name, EntityID? entity, bool fails, List<string> seen) : TemporallyEnforcedCommand(entity)
    {
        protected override void apply()
        {
            if (fails)
            {
                throw new InvalidOperationException("This change can't be made.");
            }

            seen.Add(name);
        }
    }

    /// <summary>Shows the first of its parts, and fails.</summary>
    private sealed class Forgetful(IReadOnlyList<Command> parts) : ContextSequenceCommand(new SequenceID(Guid.Empty), "Forgetful", parts)
    {
        protected override IEnumerator executeSequence()
        {
            yield return null;
            // Only the first part is moved on, so the other two are never run from here.
            Sequence[0].MoveNext();
        }
    }
}
