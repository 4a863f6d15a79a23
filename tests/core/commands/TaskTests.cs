/*
 * Shows that a background task can be waited for as a command, lazily as an enumerator, or by
 * hand. Each test holds the task open through one TaskCompletionSource and settles it only once
 * the waiting is confirmed.
 */
using System.Collections;
using vrk.testing;

namespace vrk.core.tests.commands;

/// <summary>Commands that wait for background tasks.</summary>
public sealed class TaskTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly TaskCompletionSource<int> work = new();

    public TaskTests() => game.AddService<CommandExecutor>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Command_HasWhatTheTaskFoundOut()
    {
        var command = work.Task.AsCommand();
        var lazy = new ExecuteLazyEnumerator(work.Task.AsIEnumerator);
        CommandUtil.Execute(command);
        CommandUtil.Execute(lazy);
        game.RunFrames(3);
        Assert.Equal((false, false), (command.Completed, lazy.Completed));

        work.SetResult(7);
        game.RunFrames(2);
        Assert.Equal((true, true, 7), (command.Completed, lazy.Completed, command.Result));
    }

    [Fact]
    public void FailedTask_FailsWhoeverWaitsForIt()
    {
        var steps = work.Task.AsIEnumerator();
        Assert.True(steps.MoveNext());
        work.SetException(new InvalidDataException("torn"));
        // Assert.Throws accepts the exact type only, so the task's own exception must come out of
        // MoveNext, not an AggregateException around it.
        Assert.Equal("torn", Assert.Throws<InvalidDataException>(() => steps.MoveNext()).Message);
    }
}
