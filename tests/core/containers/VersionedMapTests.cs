/*
 * Checks a map whose version rises with each real change, at once and without folding. The main
 * theory applies a change to three known pairs, then compares the version and the order of the
 * pairs through a read-only view taken beforehand. The other tests cover enumerators, refused
 * writes and a view that is a snapshot.
 */
namespace vrk.core.tests.containers;

public sealed class VersionedMapTests
{
    /// <summary>What happens to the map 1:a 2:b 3:c, by how much its version rises, and what it holds then, in order.</summary>
    public static TheoryData<string, Action<VersionedMap<int, string>>, int, string> Changes => new()
    {
        { "each change steps", map => { map[4] = "d"; map.Add(5, "e"); }, 2, "1a 2b 3c 4d 5e" },
        { "write an equal value", map => map[2] = "b", 0, "1a 2b 3c" },
        { "replace a value", map => map[2] = "x", 1, "1a 2x 3c" },
        { "add a known key", map => Assert.Throws<ArgumentException>(() => map.Add(1, "x")), 0, "1a 2b 3c" },
        { "remove", map => Assert.True(map.Remove(1)), 1, "2b 3c" },
        { "remove an unknown key", map => Assert.False(map.Remove(9)), 0, "1a 2b 3c" },
        { "remove a pair with another value", map => Assert.False(map.Remove(new KeyValuePair<int, string>(1, "x"))), 0, "1a 2b 3c" },
        { "a new key takes the freed place", map => { map.Remove(2); map[4] = "d"; }, 2, "1a 4d 3c" },
        { "the last freed place first", map => { map.Remove(1); map.Remove(3); map[4] = "d"; map[5] = "e"; }, 4, "5e 2b 4d" },
        { "clear starts the order afresh", map => { map.Clear(); map[3] = "c"; map[1] = "a"; }, 3, "3c 1a" },
        { "clear twice", map => { map.Clear(); map.Clear(); }, 1, "" },
        { "set equal pairs", map => map.Set(new Dictionary<int, string> { [3] = "c", [1] = "a", [2] = "b" }), 0, "1a 2b 3c" },
        { "set other pairs", map => map.Set(new Dictionary<int, string> { [7] = "x", [8] = "y", [9] = "z" }), 1, "7x 8y 9z" },
        { "set nothing", map => map.Set(null), 1, "" },
    };

    [Theory]
    [MemberData(nameof(Changes), DisableDiscoveryEnumeration = true)]
    public void Version_StepsWithEveryRealChange(string change, Action<VersionedMap<int, string>> apply, int steps, string pairs)
    {
        // Filling from a dictionary leaves the version at 1, however many pairs there are.
        var map = new VersionedMap<int, string>(new Dictionary<int, string> { [1] = "a", [2] = "b", [3] = "c" });
        var view = map.AsReadOnly;

        // A new key takes the place freed last: after removing 1 and then 3, key 4 goes where 3
        // was and 5 where 1 was, giving 5e 2b 4d. Clearing forgets the freed places. Setting equal
        // pairs in another order changes nothing, and setting other pairs is a single step.
        apply(map);

        Assert.True(1 + (ulong)steps == map.Version, change);
        Assert.Equal(map.Version, view.Version);
        Assert.Equal(pairs, string.Join(' ', view.Select(pair => $"{pair.Key}{pair.Value}")));
        // Keys and values must come in the same order as the pairs, or joining them by position
        // would mix them up.
        Assert.Equal(pairs, string.Join(' ', view.Keys.Zip(view.Values, (key, value) => $"{key}{value}")));
    }

    [Fact]
    public void Enumeration_FailsAfterARealChangeOnly()
    {
        var map = new VersionedMap<int, string> { [1] = "a", [2] = "b" };
        var pairs = map.GetEnumerator();
        var keys = map.AsReadOnly.Keys.GetEnumerator();

        // An equal value and an unknown key are no changes, so both enumerators go on. The removal
        // below ends both, including the one from the view's keys.
        map[1] = "a";
        map.Remove(3);
        Assert.True(pairs.MoveNext() && keys.MoveNext());

        map.Remove(2);
        Assert.Throws<InvalidOperationException>(() => pairs.MoveNext());
        Assert.Throws<InvalidOperationException>(() => keys.MoveNext());
    }

    [Fact]
    public void Views_RefuseWritesAndMayBeSnapshots()
    {
        var pairs = new Dictionary<int, string> { [1] = "a" };
        // A plain dictionary has no version to follow, and its pairs are copied: the pair added
        // next stays unseen. The interface type gives access to the writing members.
        IDictionary<int, string> view = new ReadOnlyVersionedMap<int, string>(pairs);
        pairs[2] = "b";

        Assert.Single(view);
        Assert.Equal("Write operations not supported.", Assert.Throws<NotSupportedException>(() => view[1] = "x").Message);
        Assert.Throws<NotSupportedException>(view.Clear);
        Assert.Throws<KeyNotFoundException>(() => view[2]);
    }
}
