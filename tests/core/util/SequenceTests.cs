/*
 * Checks the sequence, function and dictionary helpers, above all their order of results, their
 * laziness and their treatment of empty or null input. Sources and callbacks that throw or count
 * are used to show what a helper did not call.
 */
namespace vrk.core.tests.util;

public sealed class SequenceTests
{
    [Fact]
    public void Zip_EndsWithTheShortest()
    {
        // The third sequence has only two items, so "c" and 3 are dropped.
        Assert.Equal(["a1x", "b2y"], VRKLinq.Zip("abc", [1, 2, 3], "xy", (letter, number, end) => $"{letter}{number}{end}"));
        Assert.Equal(
            "resultSelector",
            Assert.Throws<ArgumentNullException>(() => VRKLinq.Zip<char, char, char, char>("", "", "", null!)).ParamName);
        // The second sequence and the selector are both null and the sequence is the one named, so
        // it is checked first. The result is never enumerated, so the check happens in the call
        // itself.
        Assert.Equal("second", Assert.Throws<ArgumentNullException>(() => VRKLinq.Zip<char, char, char, char>("", null!, "", null!)).ParamName);
    }

    [Fact]
    public void PostOrderTraversal_GivesChildrenFirst()
    {
        var children = new Dictionary<string, string[]> { ["root"] = ["a", "b"], ["a"] = ["a1"] };

        // Nodes without an entry in the dictionary count as leaves, through the empty default.
        var nodes = "root".PostOrderTraversal(node => children.GetValueOrDefault(node, []));

        Assert.Equal(["a1", "a", "b", "root"], nodes);
    }

    [Fact]
    public void TakeWhere_DoesNotTouchWhatItDoesNotNeed()
    {
        // Throws as soon as a fourth item is asked for, which exposes a helper that reads too far.
        static IEnumerable<int> failingAfterThree()
        {
            yield return 1;
            yield return 2;
            yield return 3;
            throw new InvalidOperationException();
        }

        // 2 is skipped and 3 completes the two wanted items, so the source must not be asked
        // again.
        Assert.Equal([1, 3], failingAfterThree().TakeWhere(item => item != 2, 2));
        // With a count of 0 not even the predicate may run, or its exception would surface.
        Assert.Empty(failingAfterThree().TakeWhere(item => throw new FormatException(), 0));
    }

    [Fact]
    public void SingleValues_MayBeMissing()
    {
        Assert.Empty(VRKEnumerable.Only((string?)null));
        // Only null counts as missing; 0 is a value and stays.
        Assert.Equal([0], VRKEnumerable.Only(0));
        Assert.Equal(["a", "b"], VRKEnumerable.Only("a", null, "b"));
        Assert.Equal(0, ((string?)null).AndAnd(text => text.Length));
        Assert.Equal(3, "abc".AndAnd(text => text.Length));
    }

    [Fact]
    public void Memoize_CallsOncePerArgument()
    {
        var calls = 0;
        var square = FuncUtil.Memoize((int x) => { calls++; return x * x; });

        Assert.Equal([4, 4, 9], [square(2), square(2), square(3)]);
        Assert.Equal(2, calls);
    }

    [Fact]
    public void CartesianProduct_PutsTheLastArrayFirst()
    {
        // The last array supplies the first place of each combination and also changes fastest: c,
        // d with a, then c, d with b.
        Assert.Equal([["c", "a"], ["d", "a"], ["c", "b"], ["d", "b"]], AlgorithmUtil.CartesianProduct<string>([["a", "b"], ["c", "d"]]));
        // No arrays give one empty combination, whereas a single empty array among others leaves
        // no combination at all.
        Assert.Equal([[]], AlgorithmUtil.CartesianProduct<string>([]));
        Assert.Empty(AlgorithmUtil.CartesianProduct<string>([["a"], []]));
    }

    [Fact]
    public void DictionaryEquals_MindsTheOrder()
    {
        var map = new Dictionary<int, string?> { [1] = "a", [2] = null };

        Assert.True(DictionaryUtil.DictionaryEquals(map, new Dictionary<int, string?> { [1] = "a", [2] = null }));
        // The same pairs added in another order count as different, because the order of
        // enumeration is compared too.
        Assert.False(DictionaryUtil.DictionaryEquals(map, new Dictionary<int, string?> { [2] = null, [1] = "a" }));
        Assert.False(DictionaryUtil.DictionaryEquals(map, null));
    }
}
