/*
 * Checks a filtered and sorted view that works out its items when it is read, and only if the
 * source or a callback has changed since. The tests share one source list and one view over it,
 * and PreFilter counts how often the view is worked out anew.
 */
namespace vrk.core.tests.containers;

public sealed class FilteredVersionedListTests
{
    private readonly VersionedList<int> source = new([3, 4, 1, 2]);
    private readonly FilteredVersionedList<int> filtered;
    private int filterings;

    public FilteredVersionedListTests() => filtered = new FilteredVersionedList<int>(source) { PreFilter = () => filterings++ };

    [Fact]
    public void WithoutCallbacks_ShowsTheWholeListInOrder()
    {
        Assert.Equal([3, 4, 1, 2], filtered);
        // With neither filter nor sort order set, PreFilter is not called.
        Assert.Equal(0, filterings);
    }

    [Fact]
    public void Reads_RefreshOnlyAfterAChange()
    {
        Predicate<int> small = item => item < 4;
        filtered.Filter = small;
        filtered.Sort = (x, y) => x - y;
        Assert.Equal([1, 2, 3], filtered);

        _ = filtered.Version + (ulong)filtered.Count;
        // Assigning the same delegate again must not cause another filtering, which is why it is
        // kept in a variable.
        filtered.Filter = small;
        Assert.Equal(3, filtered[2]);
        Assert.Equal(1, filterings);

        source.Add(0);
        Assert.Equal([0, 1, 2, 3], filtered);
        Assert.Equal(2, filterings);

        filtered.Filter = item => item > 2;
        // The sort order set earlier still applies under the new filter.
        Assert.Equal([3, 4], filtered);
        Assert.Equal(3, filterings);
    }

    [Fact]
    public void Version_RisesWithTheSourceAndWithNewCallbacks()
    {
        filtered.Filter = item => item > 0;
        var version = filtered.Version;
        Assert.Equal(version, filtered.Version);

        // The filter hides -1, yet the version rises, because it follows the source and not the
        // visible result.
        source.Add(-1);
        Assert.True(filtered.Version > version, "hidden change");
        version = filtered.Version;

        filtered.Filter = item => item >= 0;
        Assert.True(filtered.Version > version, "new filter with the same result");
        version = filtered.Version;

        source.Clear();
        Assert.True(filtered.Version > version, "emptied");
    }

    [Fact]
    public void FailingFilter_KeepsTheOldItemsAndTriesAgain()
    {
        Assert.Equal(4, filtered.Count);
        var fails = true;
        filtered.Filter = item => fails ? throw new FormatException() : item == 4;

        Assert.Throws<FormatException>(() => filtered.Count);
        // The filter stays the same delegate and only the captured flag changes. The next read
        // must therefore try again by itself after the failure.
        fails = false;

        Assert.Equal([4], filtered);
    }
}
