/*
 * Checks a two-way map that can be read and written from either side, a read-only view of a
 * dictionary, and the order and hash of Guid keys. The map tests check that each value belongs to
 * one partner only and that both directions agree after a write.
 */
namespace vrk.core.tests.containers;

public sealed class KeyedMapTests
{
    [Fact]
    public void BijectiveMap_NamesWhichSideIsTaken()
    {
        var map = new BijectiveMap<int, string>();
        map.Add(1, "A");

        string refusal(int first, string second) => Assert.Throws<ArgumentException>(() => map.Add(first, second)).Message;

        Assert.Equal("Second value is already represented in the range.", refusal(2, "A"));
        Assert.Equal("First value is already represented in the domain.", refusal(1, "B"));
        Assert.Equal("Both first and second value are already represented in the domain and range.", refusal(1, "A"));
        // The refused additions have left neither 2 nor "B" behind.
        Assert.True(map.CanAdd(2, "B"));
    }

    [Fact]
    public void BijectiveMap_WritesKeepBothSidesInStep()
    {
        var map = new BijectiveMap<int, string>();
        map.Add(1, "A");
        map.Add(2, "B");

        // Writing from one side replaces the partner on the other: "A" is freed here, and the next
        // write moves "C" from 1 to 3.
        map[1] = "C";
        Assert.False(map.ContainsInRange("A"));
        map["C"] = 3;
        Assert.Equal("C", map[3]);
        Assert.False(map.ContainsInDomain(1));

        // The indexer only changes known entries; new pairs need Add.
        Assert.Throws<KeyNotFoundException>(() => map[9] = "X");
        Assert.Throws<ArgumentException>(() => map[3] = "B");
        // After the refused write only the pair of 2 and "B" is left, in both directions.
        Assert.Equal([new(2, "B")], map.AsInjectiveMap);
        Assert.Equal([new("B", 2)], map.AsSurjectiveMap);
    }

    [Fact]
    public void ReadOnlyDictionary_FollowsItsOwnerAndRefusesWrites()
    {
        var owned = new Dictionary<int, string>();
        var view = new ReadOnlyDictionary<int, string>(owned);
        owned[1] = "a";

        Assert.Equal("a", view[1]);
        Assert.Equal(
            "Write operations not supported.",
            Assert.Throws<NotSupportedException>(() => ((IDictionary<int, string>)view).Remove(1)).Message);
    }

    /// <summary>
    /// The pairs differ in the first field, the second field and the last byte. Compared as signed
    /// numbers, ffffffff would be -1 and 8000 negative, and the first two rows would come out
    /// reversed.
    /// </summary>
    [Theory]
    [InlineData("ffffffff-0000-0000-0000-000000000000", "00000001-0000-0000-0000-000000000000")]
    [InlineData("00000001-8000-0000-0000-000000000000", "00000001-7fff-ffff-ffff-ffffffffffff")]
    [InlineData("00000001-0000-0000-0000-000000000002", "00000001-0000-0000-0000-000000000001")]
    public void GuidComparer_OrdersFieldsAsUnsignedNumbers(string greater, string smaller)
    {
        Assert.True(GuidComparer.Comparer.Compare(new Guid(greater), new Guid(smaller)) > 0);
        Assert.True(GuidComparer.Comparer.Compare(new Guid(smaller), new Guid(greater)) < 0);
    }

    /// <summary>
    /// The first field goes in whole, the next two share one int as 0x0506 and 0x0708, and of the
    /// last eight bytes 0b lands at the top and 10 at the bottom.
    /// </summary>
    [Fact]
    public void GuidComparer_HashesFourOfTheFields() =>
        Assert.Equal(
            0x01020304 ^ 0x05060708 ^ 0x0b000010,
            GuidComparer.Comparer.GetHashCode(new Guid("01020304-0506-0708-090a-0b0c0d0e0f10")));
}
