/*
 * Checks that the version of a collection also covers the versions of its items and rises with
 * each listed change, even one that leaves fewer or younger items. The theories start from items
 * that have already changed several times, note the version, apply one named change and compare. A
 * plain versioned queue is checked beside them.
 */
namespace vrk.core.tests.containers;

public sealed class DeepVersionTests
{
    public static TheoryData<string, Action<DeepVersionedList<Item>>> ListChanges => new()
    {
        { "remove", list => list.Remove(list[0]) },
        { "remove at", list => list.RemoveAt(0) },
        { "replace", list => list[0] = new Item() },
        { "clear", list => list.Clear() },
        { "set fewer", list => list.Set([list[1]]) },
        { "set younger", list => list.Set(Enumerable.Range(0, 2).Select(_ => new Item()).ToArray().AsEnumerable()) },
        { "item", list => list[1].Change() },
    };

    public static TheoryData<string, Action<DeepVersionedSet<Item>>> SetChanges => new()
    {
        { "remove", set => set.Remove(set.First()) },
        { "clear", set => set.Clear() },
        { "set", set => set.Set(new Item()) },
        { "except", set => set.ExceptWith([set.First()]) },
        { "intersect", set => set.IntersectWith([set.First()]) },
        { "item", set => set.First().Change() },
    };

    [Theory]
    [MemberData(nameof(ListChanges), DisableDiscoveryEnumeration = true)]
    public void EveryChangeOfAList_RaisesTheVersion(string what, Action<DeepVersionedList<Item>> change)
    {
        // The items begin at versions 6 and 8, while a new Item has 1. Removing or replacing one
        // lowers the sum of the item versions, so that sum alone could not serve as a rising
        // version.
        var list = new DeepVersionedList<Item>([new Item(5), new Item(7)]);
        var before = list.Version;

        // A copy with the same items in the same order is no change.
        list.Set([.. list]);
        Assert.Equal(before, list.Version);

        change(list);
        Assert.True(list.Version > before, what);
    }

    [Theory]
    [MemberData(nameof(SetChanges), DisableDiscoveryEnumeration = true)]
    public void EveryChangeOfASet_RaisesTheVersion(string what, Action<DeepVersionedSet<Item>> change)
    {
        var set = new DeepVersionedSet<Item> { new(5), new(7) };
        var before = set.Version;

        change(set);

        Assert.True(set.Version > before, what);
    }

    [Fact]
    public void Queue_ChangesWithItsItems()
    {
        var queue = new VersionedQueue<int>();
        queue.Clear();
        Assert.Equal(1ul, queue.Version);

        queue.Enqueue(1);
        queue.Enqueue(2);
        // Both additions count as one step, as the version was not read between them.
        Assert.Equal(2ul, queue.Version);
        // The tuple is evaluated from left to right, so the version is read after the removal.
        Assert.Equal((1, 3ul), (queue.Dequeue(), queue.Version));
        Assert.Equal([2], queue);
    }

    /// <summary>
    /// Starts at 1 plus the given number of changes, so a test can make an item older than a new
    /// one.
    /// </summary>
    public sealed class Item(int changes = 0) : IVersionedModel
    {
        public ulong Version { get; private set; } = 1 + (ulong)changes;

        public void Change() => Version++;
    }
}
