/*
 * Checks that a queue of unique items gives them out from the least recently used on, and that an
 * item can also be taken out by value.
 */
namespace vrk.core.tests.containers;

public sealed class CacheQueueTests
{
    [Fact]
    public void Dequeue_GivesWhatWentUnusedTheLongest()
    {
        var queue = new CacheQueue<string>();
        queue.Enqueue("a");
        queue.Enqueue("b");
        queue.Enqueue("c");
        queue.Enqueue("d");
        // Moves "a" behind "d". With "c" taken out below, b, d, a remain; the refused second "b"
        // does not move the first.
        queue.Requeue("a");

        Assert.Throws<ArgumentException>(() => queue.Enqueue("b"));
        Assert.True(queue.Dequeue("c"));
        Assert.False(queue.Dequeue("c"));
        Assert.False(queue.Contains("c"));

        Assert.Equal(["b", "d", "a"], [queue.Dequeue(), queue.Dequeue(), queue.Dequeue()]);
        Assert.Throws<InvalidOperationException>(() => queue.Dequeue());
    }
}
