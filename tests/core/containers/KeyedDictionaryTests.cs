/*
 * Checks that dictionaries with int or Guid keys use the comparer they are given, whether they
 * start empty, with a capacity or from another dictionary.
 */
namespace vrk.core.tests.containers;

public sealed class KeyedDictionaryTests
{
    /// <summary>Also where they begin with what another dictionary has.</summary>
    [Fact]
    public void Keys_AreComparedAsTheDictionaryWasTold()
    {
        var (parity, known) = (new Parity(), new Dictionary<int, string> { [1] = "odd" });
        Assert.All(
            [new IntDictionary<string>(known, parity), new IntDictionary<string>(parity) { [1] = "odd" }, new IntDictionary<string>(4, parity) { [1] = "odd" }],
            static all => Assert.Equal("odd", all[7]));
        // Without the comparer, 7 and 1 are different keys.
        Assert.False(new IntDictionary<string>(known).ContainsKey(7));
        Assert.Same(GuidComparer.Comparer, new GuidDictionary<int>(new Dictionary<Guid, int>()).Comparer);
    }

    private sealed class Parity : IntComparer
    {
        /// <summary>
        /// Both methods rest on the same remainder, so equal keys have equal hashes: 7 and 1 both
        /// give 1.
        /// </summary>
        public override bool Equals(int x, int y) => x % 2 == y % 2;

        public override int GetHashCode(int obj) => obj % 2;
    }
}
