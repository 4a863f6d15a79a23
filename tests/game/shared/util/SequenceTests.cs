using vantrel.util;

namespace vantrel.tests.util;

public sealed class SequenceTests
{
    [Fact]
    public void Zip_EndsWithTheShortest()
    {
        Assert.Equal(["a1x", "b2y"], VRKLinq.Zip("abc", [1, 2, 3], "xy", (letter, number, end) => $"{letter}{number}{end}"));
        Assert.Equal(
            "resultSelector",
            Assert.Throws<ArgumentNullException>(() => VRKLinq.Zip<char, char, char, char>("", "", "", null!)).ParamName);
        Assert.Equal("second", Assert.Throws<ArgumentNullException>(() => VRKLinq.Zip<char, char, char, char>("", null!, "", null!)).ParamName);
    }

    [Fact]
    public void ReverseComparer_PutsMissingItemsLast()
    {
        List<string?> names = ["a", null, "c", "b"];
        names.Sort(new ReverseComparer<string?>());
        Assert.Equal(["c", "b", "a", null], names);
    }
}
