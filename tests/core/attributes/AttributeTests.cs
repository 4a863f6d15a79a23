/*
 * Checks single attributes and the helpers around them: how a definition's factory fills in
 * values, how Set raises the version, and how unknown keys, colours and readable names are
 * handled. Most tests need neither a game nor the shared table; they build an attribute and look
 * at its values. Only the one for unknown keys creates a game, to read the warning from its log.
 */
using vrk.core.attributes;
using vrk.testing;

namespace vrk.core.tests.attributes;

public sealed class AttributeTests
{
    private static readonly AttributeDefinition<int?> armor = new(7);

    /// <summary>
    /// Only null counts as missing. An original of 4 stays beside a value of 0, because 0 is a
    /// value.
    /// </summary>
    [Theory]
    [InlineData(5, null, 5, 5)]
    [InlineData(null, 3, 3, 3)]
    [InlineData(0, null, 0, 0)]
    [InlineData(0, 4, 0, 4)]
    [InlineData(null, null, null, null)]
    public void NewAttribute_FillsValueAndOriginalFromEachOther(int? value, int? original, int? newValue, int? newOriginal)
    {
        var attribute = armor.Factory((object?)value, original, null);

        Assert.Equal((newValue, newOriginal, null, 1ul), (attribute.Value, attribute.OriginalValue, attribute.ModValue, attribute.Version));
    }

    [Fact]
    public void EveryChange_RaisesTheVersion()
    {
        var attribute = armor.Factory(7, 5, 2);

        attribute.Set(7);
        // Setting a plain value also makes it the original and drops the modifier.
        Assert.Equal((7, 7, null, 2ul), (attribute.Value, attribute.OriginalValue, attribute.ModValue, attribute.Version));

        // The version rises even when the value stays the same.
        attribute.Set(7);
        Assert.Equal(3ul, attribute.Version);

        // Setting from another attribute copies all three values as they are, so the null value is
        // not filled from the original of 5.
        attribute.Set((BaseAttribute)new Attribute<int?>(7, null, 5, -1));
        Assert.Equal((null, 5, -1, 4ul), (attribute.Value, attribute.OriginalValue, attribute.ModValue, attribute.Version));

        // An attribute of another type is ignored: no exception, and the version stays at 4.
        attribute.Set((BaseAttribute)new Attribute<string>(7, "7", null, null));
        Assert.Equal(4ul, attribute.Version);
    }

    /// <summary>
    /// A boxed long can't be unboxed as an int, even though 5 would fit.
    /// </summary>
    [Fact]
    public void WrongType_IsRefused() => Assert.Throws<InvalidCastException>(() => armor.Factory(5L, null, null));

    [Fact]
    public void UnknownAttributes_ShareOneStandInForEachKey()
    {
        using var game = new HeadlessGame();
        var table = new FieldsToAttributeDefinitions([armor]);

        Assert.Same(MissingAttributes.GetAttribute(123), MissingAttributes.GetAttribute(123));
        Assert.Equal((typeof(int?), typeof(object)), (table.GetAttributeType(7), table.GetAttributeType(123)));
        Assert.Equal(["Warning: Unknown attribute 123"], game.Log);
        // A key may occur only once in a table, even if the types differ.
        Assert.Throws<ArgumentException>(() => new FieldsToAttributeDefinitions([armor, new AttributeDefinition<string>(7)]));
    }

    /// <summary>
    /// Value against original decides first: 6 over 5 is greater in spite of the modifier of -1.
    /// Only when both are equal does the sign of the modifier count. A null value is normal.
    /// </summary>
    [Theory]
    [InlineData(3, 5, null, AttributeColorer.State.ValueLessThanBase)]
    [InlineData(6, 5, -1, AttributeColorer.State.ValueGreaterThanBase)]
    [InlineData(5, 5, -1, AttributeColorer.State.BaseLessThanOriginal)]
    [InlineData(5, 5, 1, AttributeColorer.State.BaseGreaterThanOriginal)]
    [InlineData(null, 0, null, AttributeColorer.State.Normal)]
    public void Color_TellsWhatChangedTheNumber(int? value, int? original, int? mod, AttributeColorer.State state) =>
        Assert.Equal(state, AttributeColorer.GetState(new Attribute<int?>(7, value, original, mod)));

    /// <summary>
    /// The items of an array are joined by a comma, and a null leaves its line empty after the
    /// colon.
    /// </summary>
    [Fact]
    public void HumanReadableName_ListsTheValues() =>
        Assert.Equal(
            "7\n  Value: a, b\n  OriginalValue: \n  ModValue: ",
            AttributeUtil.GetHumanReadableName(new Attribute<string[]>(7, ["a", "b"], null, null)));
}
