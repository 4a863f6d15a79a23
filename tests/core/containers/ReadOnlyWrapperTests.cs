/*
 * Checks that read-only wrappers show later changes of the list or set they wrap and refuse
 * writes, while a set built from other data keeps its own copy.
 */
namespace vrk.core.tests.containers;

public sealed class ReadOnlyWrapperTests
{
    [Fact]
    public void Views_AreLive_ButCannotBeWritten()
    {
        List<int> list = [1];
        HashSet<int> set = [1];
        var listView = new ReadOnlyList<int>(list);
        var setView = new ReadOnlyHashSet<int>(set);

        list.Add(2);
        set.Add(2);

        Assert.Equal([1, 2], listView);
        Assert.True(setView.SetEquals([1, 2]));
        // The wrapper is cast to the writable interface to reach the members that must refuse.
        Assert.Throws<NotSupportedException>(() => ((IList<int>)listView)[0] = 3);
        Assert.Equal("Write operations not supported.", Assert.Throws<NotSupportedException>(() => ((ICollection<int>)setView).Add(3)).Message);
    }

    [Fact]
    public void SetOfOtherData_HasACopy()
    {
        string[] data = ["ash"];
        var copy = new ReadOnlyHashSet<string>(data);
        var ignoringCase = new ReadOnlyHashSet<string>(StringComparer.OrdinalIgnoreCase, data);

        // Both sets must still hold "ash" after this, as they copied the array when they were
        // built.
        data[0] = "oak";

        Assert.Equal((true, true, 0), (copy.Contains("ash"), ignoringCase.Contains("ASH"), new ReadOnlyHashSet<string>().Count));
    }
}
