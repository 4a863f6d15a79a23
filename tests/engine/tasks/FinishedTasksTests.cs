/*
 * Checks that FinishedResult returns a result, throws at once while the task is unfinished, and
 * otherwise throws the task's own exception.
 */
namespace vrk.engine.tests.tasks;

public sealed class FinishedTasksTests
{
    [Fact]
    public void FinishedResult_NeverBlocks_AndThrowsWhatEndedTheTask()
    {
        var work = new TaskCompletionSource<int>();
        Assert.Throws<InvalidOperationException>(() => work.Task.FinishedResult());

        work.SetResult(3);
        Assert.Equal(3, work.Task.FinishedResult());

        // Assert.Throws wants the exact type, so an AggregateException around it would fail.
        Assert.Throws<IOException>(() => Task.FromException<int>(new IOException()).FinishedResult());
    }
}
