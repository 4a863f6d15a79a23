/*
 * Checks a list whose version tells readers whether its items have changed. Most changes are only
 * counted at the next read of the version, so several fold into one step, while sorting and
 * marking count at once. The tests also compare its contents with an ordinary list, and cover the
 * comparer, bad indexes, enumerators and read-only views.
 */
namespace vrk.core.tests.containers;

public sealed class VersionedListTests
{
    /// <summary>What happens to the list a, b, c, and by how much its version rises by the next read.</summary>
    public static TheoryData<string, Action<VersionedList<string>>, int, string> Changes => new()
    {
        { "several changes fold", list => { list.Add("d"); list.Add("e"); list.RemoveAt(0); }, 1, "b c d e" },
        { "insert", list => list.Insert(0, "x"), 1, "x a b c" },
        { "add nothing", list => list.AddRange([]), 1, "a b c" },
        { "remove", list => list.Remove("b"), 1, "a c" },
        { "remove what is not there", list => list.Remove("x"), 0, "a b c" },
        { "write", list => list[1] = "x", 1, "a x c" },
        { "write an equal item", list => list[1] = "b", 0, "a b c" },
        { "clear", list => list.Clear(), 1, "" },
        { "clear twice", list => { list.Clear(); _ = list.Version; list.Clear(); }, 1, "" },
        { "sort steps at once", list => { list.Sort((x, y) => string.CompareOrdinal(y, x)); list.Add("d"); }, 2, "c b a d" },
        { "sort what is sorted", list => list.Sort(), 1, "a b c" },
        { "mark", list => { list.MarkDirty(); list.MarkDirty(); }, 2, "a b c" },
        { "set an equal list", list => list.Set(new List<string> { "a", "b", "c" }), 0, "a b c" },
        { "set an equal sequence", list => list.Set(sequence("a", "b", "c")), 0, "a b c" },
        { "set a shorter sequence", list => list.Set(sequence("a", "b")), 1, "a b" },
        { "set a longer sequence", list => list.Set(sequence("a", "b", "c", "d")), 1, "a b c d" },
        { "set a list in another order", list => list.Set(["c", "b", "a"]), 1, "c b a" },
        { "set a part of itself", list => list.Set(list.Where(item => item != "b")), 1, "a c" },
        { "set nothing", list => list.Set((IList<string>?)null), 1, "" },
    };

    /// <summary>
    /// The delegates in the rows cannot be serialized for test discovery, so the rows are
    /// enumerated only when the test runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Changes), DisableDiscoveryEnumeration = true)]
    public void Version_StepsWhenTheItemsChange(string change, Action<VersionedList<string>> apply, int steps, string items)
    {
        var list = new VersionedList<string>(["a", "b", "c"]);
        Assert.Equal(1ul, list.Version);

        // Three edits without a read between them make one step, but a sort followed by an
        // addition makes two. Adding nothing still counts, as does sorting what is sorted, whereas
        // writing or setting equal items does not. Clearing an empty list adds no step, which the
        // version read between the two clears brings out.
        apply(list);

        Assert.True(1 + (ulong)steps == list.Version, change);
        // Reads the version a second time, which must not raise it again.
        Assert.Equal(1 + (ulong)steps, list.Version);
        Assert.Equal(items, string.Join(' ', list));
    }

    [Fact]
    public void Comparer_DecidesAboutAssignmentsOnly()
    {
        var list = new VersionedList<string>(["a", "b"], StringComparer.OrdinalIgnoreCase);

        // "A" equals "a" for this comparer, so the write is dropped and the old item stays.
        // Looking up "A" still fails, because the comparer does not extend to searches.
        list[0] = "A";
        list.Set(["A", "B"]);

        Assert.Equal(["a", "b"], list);
        Assert.Equal(1ul, list.Version);
        Assert.DoesNotContain("A", list);
    }

    [Fact]
    public void Growth_KeepsTheOrder()
    {
        var list = new VersionedList<int>();
        var expected = new List<int>();

        // Inserts in the middle again and again, so the storage has to grow while items on both
        // sides keep their order.
        for (var i = 0; i < 100; i++)
        {
            list.Insert(i / 2, i);
            expected.Insert(i / 2, i);
        }

        // The list is its own source here and must cope with growing while it is read. An ordinary
        // list would throw, hence the ToList for the expected one.
        list.AddRange(list.Where(item => item % 2 == 0));
        expected.AddRange(expected.Where(item => item % 2 == 0).ToList());
        list.RemoveAt(50);
        expected.RemoveAt(50);
        Assert.Equal(expected, list);
        Assert.Equal(expected.GetRange(10, 5), list.GetRange(10, 5));
        Assert.Equal(expected.IndexOf(47), list.IndexOf(47));
    }

    /// <summary>
    /// Index 2 is the count and still lies within the storage, so the check must go by the number
    /// of items.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(2)]
    public void IndexOutside_ChangesNothing(int index)
    {
        // Two items in room for four.
        var list = new VersionedList<string> { "a", "b" };
        // Reading the version counts the two additions first, so that a later rise can only come
        // from the refused calls.
        var version = list.Version;

        Assert.Throws<ArgumentOutOfRangeException>(() => list[index]);
        Assert.Throws<ArgumentOutOfRangeException>(() => list[index] = "x");
        Assert.Throws<ArgumentOutOfRangeException>(() => list.RemoveAt(index));
        // Inserting at 2 would append and is allowed, so the upper case uses 3.
        Assert.Throws<ArgumentOutOfRangeException>(() => list.Insert(index < 0 ? index : 3, "x"));
        // The range starts inside the list but ends at 3, past its two items; the copy below has
        // one place for two.
        Assert.ThrowsAny<ArgumentException>(() => list.GetRange(1, 2));
        Assert.ThrowsAny<ArgumentException>(() => list.CopyTo(new string[2], 1));

        Assert.Equal(["a", "b"], list);
        Assert.Equal(version, list.Version);
    }

    [Fact]
    public void Enumeration_FailsAfterAChange()
    {
        var list = new VersionedList<int>([2, 1]);
        var items = list.AsReadOnly.GetEnumerator();
        Assert.True(items.MoveNext());
        // Writes the value that is already there. This is no change, so the enumerator stays valid
        // until the sort.
        list[0] = 2;
        Assert.True(items.MoveNext());

        list.Sort();

        Assert.Throws<InvalidOperationException>(() => items.MoveNext());
    }

    [Fact]
    public void Views_ShowTheSameListAndRefuseWrites()
    {
        var list = new VersionedList<int>([1]);
        var view = new ReadOnlyVersionedList<int>(list.AsReadOnly);

        list.Add(2);
        view.MarkDirty();

        Assert.Equal([1, 2], view);
        // The list starts at 1; the addition and the mark each add a step, so marking does not
        // swallow a change that is still to be counted.
        Assert.Equal(3ul, view.Version);
        Assert.Throws<NotSupportedException>(() => ((IList<int>)view).Add(3));
        Assert.Throws<NotSupportedException>(() => ((IList<int>)view)[0] = 3);
    }

    /// <summary>
    /// Select hides the array, so Set gets a plain sequence and not a list.
    /// </summary>
    private static IEnumerable<string> sequence(params string[] items) => items.Select(item => item);
}
