/*
 * Checks an index that steps through a list by a step size, by pages or by items, going round or
 * stopping at the ends. One test walks it both ways, the other changes the number of items under
 * it.
 */
namespace vrk.core.tests.containers;

public sealed class StepableIndexTests
{
    /// <summary>
    /// Going round by pages leads from 9 to 0 and back to the last page start. By items it wraps by
    /// count: 9 + 3 is 2 of 10, and 0 - 3 is 7. A step of 0 counts as 1, and an empty list keeps
    /// the index at 0.
    /// </summary>
    [Theory]
    [InlineData(true, true, 10, 3, "0 3 6 9 0 3", "0 9 6 3 0 9")]
    [InlineData(true, false, 10, 3, "0 3 6 9 2 5", "0 7 4 1 8 5")]
    [InlineData(false, true, 10, 3, "0 3 6 9 9 9", "0 0 0 0 0 0")]
    [InlineData(true, true, 2, 5, "0 0 0 0 0 0", "0 0 0 0 0 0")]
    [InlineData(true, false, 2, 5, "0 1 0 1 0 1", "0 1 0 1 0 1")]
    [InlineData(true, true, 0, 3, "0 0 0 0 0 0", "0 0 0 0 0 0")]
    [InlineData(true, true, 3, 0, "0 1 2 0 1 2", "0 2 1 0 2 1")]
    public void Steps_StayInTheList(bool circular, bool pages, int items, int step, string forward, string back)
    {
        StepableIndex make() => new() { Circular = circular, UsePages = pages, TotalItems = items, StepSize = step };

        Assert.Equal(forward, walk(make(), static index => index.StepNext()));
        Assert.Equal(back, walk(make(), static index => index.StepPrevious()));
    }

    [Fact]
    public void Index_FollowsAListThatShrinks()
    {
        var index = new StepableIndex { TotalItems = 10, StepSize = 3, Circular = false };
        index.StepToIndex(99);
        Assert.Equal((9, true, false), (index.Index, index.HasPrevious, index.HasNext));

        index.TotalItems = 0;
        // An empty list keeps the index, so it is valid again once the items return.
        Assert.Equal((9, false, false), (index.Index, index.HasPrevious, index.HasNext));
        index.TotalItems = 10;
        Assert.Equal((9, true, false), (index.Index, index.HasPrevious, index.HasNext));

        var version = index.Version;
        index.TotalItems = 4;
        Assert.Equal((3, version + 1), (index.Index, index.Version));

        index.TotalItems = 3;
        // With three items the only page starts at 0, so the index goes there and not to the last
        // item, 2.
        Assert.Equal((0, false, false), (index.Index, index.HasPrevious, index.HasNext));
    }

    private static string walk(StepableIndex index, Action<StepableIndex> step)
    {
        var places = new List<int>();

        for (var i = 0; i < 6; i++)
        {
            // Noted before the step, so the first place is the start.
            places.Add(index.Index);
            step(index);
        }

        return string.Join(' ', places);
    }
}
