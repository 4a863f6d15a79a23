/*
 * Checks how pools keep, reset and hand out objects, and when a shared object is cleaned up. Pool
 * is tried with numbers, so that order and overflow can be read off directly; the list pools are
 * static, so their state outlasts a test.
 */
using vrk.core.pooling;

namespace vrk.core.tests.pooling;

public sealed class PoolTests
{
    [Fact]
    public void Release_ResetsAllAndPassesOnWhatDoesNotFit()
    {
        var reset = new List<int>();
        var overflow = new List<int>();
        var pool = new Pool<int>(() => 0, reset.Add, maxPoolSize: 2, overflow.Add);

        pool.Release(1);
        pool.Release(2);
        pool.Release(3);

        // The third does not fit the limit of 2, but it is reset before it is passed on.
        Assert.Equal([1, 2, 3], reset);
        Assert.Equal([3], overflow);
        // Spawned counts what was handed out less what came back, so three releases without a Get
        // give -3.
        Assert.Equal("spawned:-3, unspawned:2", pool.GetStatistics());
        // The one released last comes out first.
        Assert.Equal(2, pool.Get());
    }

    [Fact]
    public void Preloading_MakesSparesWithinTheLimit()
    {
        var made = 0;
        var pool = new Pool<int>(() => ++made, preloadCount: 3);

        Assert.Equal("spawned:0, unspawned:3", pool.GetStatistics());
        // The three spares were made as 1, 2 and 3, and the newest is handed out.
        Assert.Equal(3, pool.Get());

        var refused = Assert.Throws<ArgumentOutOfRangeException>(() => new Pool<int>(() => 0, maxPoolSize: 2, preloadCount: 3));
        Assert.Equal("preloadCount", refused.ParamName);
        Assert.StartsWith("Greater than maxPoolSize!", refused.Message);
    }

    [Fact]
    public void PooledList_ComesBackEmptyAndToOneCallerOnly()
    {
        // The pool is shared by whoever uses the same element type, so leftovers have to go first.
        PooledList<PoolTests>.ClearPool();
        var first = PooledList<PoolTests>.Get();
        first.Add(this);

        first.Dispose();
        // Must do nothing: a list put back twice would later go to two callers at once.
        first.Dispose();

        Assert.Same(first, PooledList<PoolTests>.Get());
        Assert.Empty(first);
        Assert.NotSame(first, PooledList<PoolTests>.Get());
    }

    [Fact]
    public void ListThatWasReleased_ComesBackEmpty()
    {
        var list = ListStaticPool<PoolTests>.Get();
        list.Add(this);
        ListStaticPool<PoolTests>.Release(list);
        Assert.Same(list, ListStaticPool<PoolTests>.Get());
        Assert.Empty(list);
    }

    /// <summary>Whoever made it uses it too.</summary>
    [Fact]
    public void SharedThing_IsCleanedUpAfterItsLastUser_AndOnce()
    {
        var cleaned = new List<RefCounted>();
        var shared = new Shared(cleaned.Add);
        // The maker counts as the first user, so this makes two. The first decrement leaves one,
        // the second cleans up and the third has no effect.
        shared.IncrementRefCount();
        shared.DecrementAndCleanup();
        Assert.Empty(cleaned);
        shared.DecrementAndCleanup();
        shared.DecrementAndCleanup();
        Assert.Equal([shared], cleaned);
    }

    [Fact]
    public void PooledList_KeepsAsManyAsAllowed()
    {
        var lists = Enumerable.Range(0, 11).Select(_ => PooledList<char>.Get()).ToList();
        lists.ForEach(list => list.Dispose());
        // Unlike Pool, this one hands out the oldest list first.
        Assert.Same(lists[0], PooledList<char>.Get());

        PooledList<char>.SetMaxSize(3);

        // Ten of the eleven lists were kept, and the first is out again. Cutting the remaining
        // nine, 1 to 9, down to three drops the oldest and leaves 7, 8 and 9; the next Get has to
        // make a new list.
        Assert.All(lists[7..10], kept => Assert.Same(kept, PooledList<char>.Get()));
        var made = PooledList<char>.Get();
        Assert.DoesNotContain(lists, list => ReferenceEquals(list, made));
    }

    private sealed class Shared(Action<RefCounted> cleanUp) : RefCounted(cleanUp);
}
