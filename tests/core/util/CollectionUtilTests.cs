/*
 * Checks the helpers for collections, above all how they treat duplicates and missing collections.
 */
namespace vrk.core.tests.util;

public sealed class CollectionUtilTests
{
    /// <summary>
    /// Order does not matter but counts do, and null equals nothing but null.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 1, 2 }, new[] { 1, 2, 2 }, false)]
    [InlineData(new[] { 1, 2, 2 }, new[] { 2, 1, 2 }, true)]
    [InlineData(new[] { 1 }, null, false)]
    [InlineData(null, null, true)]
    public void HasSameContents_CountsElements(int[]? a, int[]? b, bool same) => Assert.Equal(same, CollectionUtil.HasSameContents(a, b));

    [Fact]
    public void SetOperations_OnLists()
    {
        var list = new List<int> { 1, 2, 2, 2 };

        // Adds 3 once and skips 1, which gives 1, 2, 2, 2, 3. Removing 2 twice then takes away two
        // of the three, so one is left.
        list.NonAllocatingUnionWith(new[] { 3, 3, 1 });
        list.NonAllocatingExceptWith(new[] { 2, 2 });
        list.NonAllocatingExceptWith(new VersionedSet<int>([1]));

        Assert.Equal([2, 3], list);
    }

    [Fact]
    public void Shuffle_KeepsTheItemsAndRepeatsWithItsSeed()
    {
        var first = Enumerable.Range(0, 50).ToList();
        var second = Enumerable.Range(0, 50).ToList();

        // The same seed must give the same order in both lists, and sorting must bring every item
        // back.
        first.Shuffle(7);
        second.Shuffle(7);

        Assert.Equal(first, second);
        Assert.NotEqual(Enumerable.Range(0, 50), first);
        Assert.Equal(Enumerable.Range(0, 50), first.Order());
    }

    [Fact]
    public void Emptiness_IncludesMissing()
    {
        Assert.True(((List<int>?)null).IsEmpty());
        Assert.True("".IsEmpty());
        Assert.True(Enumerable.Empty<int>().IsEmpty());
        Assert.False(Enumerable.Range(0, 1).IsEmpty());
        // A missing list has no match either, so the index is -1 instead of an error.
        Assert.Equal(-1, ((int[]?)null).FirstIndexOf(item => true));
        Assert.Equal(1, new[] { 1, 2, 2 }.FirstIndexOf(item => item == 2));
    }
}
