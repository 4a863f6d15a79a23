/*
 * Checks how attributes and sets of them are read from JSON and written back. The number in "name"
 * picks a definition from the table that TestAttributes installs, and the definition decides the
 * type of the values: 7 holds an int, 8 a string, and 999 is unknown. The tests compare the
 * mutable set, the read-only set and the typed array, which treat unknown and repeated keys
 * differently.
 */
using vrk.core.attributes;

namespace vrk.core.tests.attributes;

public sealed class AttributeJsonTests
{
    /// <summary>
    /// Value and original fill each other when one is missing: an original of 4 alone gives a value
    /// of 4. A null is left out when writing, as modValue in the last case.
    /// </summary>
    [Theory]
    [InlineData("""{"name":7,"value":3,"modValue":1,"originalValue":2}""", """{"name":7,"value":3,"modValue":1,"originalValue":2}""")]
    [InlineData("""{"name":7,"originalValue":4}""", """{"name":7,"value":4,"originalValue":4}""")]
    [InlineData("""{"name":8,"value":"ash","modValue":null}""", """{"name":8,"value":"ash","originalValue":"ash"}""")]
    public void Attribute_IsReadByItsDefinition(string text, string written) =>
        Assert.Equal(written, JSON.ToJSON(JSON.Deserialize<BaseAttribute>(text)));

    /// <summary>
    /// The name has to come first, since the type of the value depends on it. A name that is text
    /// or null, a value of another type and a misspelt member are refused too.
    /// </summary>
    [Theory]
    [InlineData("""{"value":3,"name":7}""")]
    [InlineData("""{"name":"7","value":3}""")]
    [InlineData("""{"name":null}""")]
    [InlineData("""{"name":7,"value":{}}""")]
    [InlineData("""{"name":7,"valu":3}""")]
    public void Attribute_MustBeWholeAndOfTheRightType(string text) =>
        Assert.Throws<VrkModelAnalysisException>(() => JSON.Deserialize<BaseAttribute>(text));

    /// <summary>
    /// In the object form the outer member names carry no meaning, not even "name"; the key comes
    /// from inside each attribute. The nested value of 999 has to be skipped exactly, or the
    /// attribute after it would be lost.
    /// </summary>
    [Theory]
    [InlineData("""[{"name":7,"value":5},{"name":999,"value":{"a":[{"b":1}]},"new":2},{"name":8,"value":"ash"}]""")]
    [InlineData("""{"any":{"name":7,"value":5},"x":{"name":999,"value":[[1]]},"name":{"name":8,"value":"ash"}}""")]
    public void Set_HasTwoForms(string text)
    {
        var mutable = JSON.Deserialize<MutableAttributes>(text)!;
        var readOnly = JSON.Deserialize<ReadOnlyAttributes>(text)!;

        // The mutable set keeps a place for the unknown key, the read-only one drops it.
        Assert.Equal([7, 999, 8], mutable.Select(attribute => attribute.Name));
        Assert.Equal([7, 8], readOnly.Select(attribute => attribute.Name));
        Assert.Equal((5, "ash"), (readOnly.GetAttribute(TestAttributes.Armor).Value, readOnly.GetAttribute(TestAttributes.Image).Value));
    }

    [Fact]
    public void AListOfOneType_HasNothingElse()
    {
        // Unknown keys and attributes of another type are passed over without an error, so only 7
        // remains.
        var read = JSON.Deserialize<Attribute<int?>[]>("""[{"name":999,"value":[1]},{"name":8,"value":"ash"},{"name":7,"value":5}]""")!;

        Assert.Equal(5, Assert.Single(read).Value);
    }

    [Fact]
    public void RepeatedKey_IsAnErrorOnlyInAMutableSet()
    {
        const string text = """[{"name":7,"value":1},{"name":7,"value":2}]""";

        // The later value wins in a read-only set, while a mutable one throws.
        Assert.Equal(2, JSON.Deserialize<ReadOnlyAttributes>(text)!.Single().ObjectValue);
        Assert.Throws<ArgumentException>(() => JSON.Deserialize<MutableAttributes>(text));
        Assert.Equal(1, JSON.Deserialize<MutableAttributes>("""[{"name":7,"value":1}]""")!.Count);
    }

    [Fact]
    public void Set_HoldsNothingButAttributes()
    {
        // The 5 stands where another object or the end of the array has to come, and the message
        // names both.
        var failure = Assert.Throws<VrkModelAnalysisException>(() => JSON.Deserialize<MutableAttributes>("""[{"name":7,"value":1},5]"""));

        Assert.Equal("Failed to analyze MutableAttributes: MutableAttributes, expected either ObjectBegin or ArrayEnd", failure.Message);
    }

    [Fact]
    public void EmptyAttributes_AreNotWritten()
    {
        var set = new MutableAttributes();
        set.SetAttribute(TestAttributes.Armor, 0);
        // Reading an absent attribute puts an empty one into the set. It must not show up in the
        // JSON, whereas the 0 of Armor is a value and must.
        set.GetAttribute(TestAttributes.Image);
        var holder = new Holder { Empty = set.GetAttribute(8), Attributes = set, Definition = null };

        Assert.Equal("""{"attributes":[{"name":7,"value":0,"originalValue":0}]}""", JSON.ToJSON(holder));
        // A definition is written as its key, and reading it gives the very instance in the table.
        // An unknown key gives null.
        Assert.Same(TestAttributes.Image, JSON.Deserialize<Holder>("""{"definition": 8}""")!.Definition);
        Assert.Null(JSON.Deserialize<Holder>("""{"definition": 999}""")!.Definition);
    }

    private sealed class Holder
    {
        [JsonName("empty")]
        public BaseAttribute? Empty { get; set; }

        [JsonName("attributes")]
        public MutableAttributes? Attributes { get; set; }

        [JsonName("definition")]
        public AttributeDefinition? Definition { get; set; }
    }
}
