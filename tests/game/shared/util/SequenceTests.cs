/*
 * Sorts a list with ReverseComparer and checks that it descends, with null behind all names.
 */
using vantrel.util;

namespace vantrel.tests.util;

public sealed class SequenceTests
{
    [Fact]
    public void ReverseComparer_PutsMissingItemsLast()
    {
        List<string?> names = ["a", null, "c", "b"];
        names.Sort(new ReverseComparer<string?>());
        Assert.Equal(["c", "b", "a", null], names);
    }
}
