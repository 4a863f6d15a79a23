/*
 * Pins the table of attribute definitions and the JSON form of their values. One test checks its
 * size, ends and type lookups, another reads a null value for each definition, and the last sends
 * sample values through JSON and back. In all of the JSON the numeric "name" selects the
 * definition, and with it the type that the value is read as.
 */
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.tests.cards.archetypes;

public sealed class VantrelAttributesTests
{
    /// <summary>
    /// A constant string rather than a Guid, since the InlineData rows build their JSON from it and
    /// attributes take only constants.
    /// </summary>
    private const string id = "0a1b2c3d-4e5f-6071-8293-a4b5c6d7e8f9";

    [Fact]
    public void Table_HoldsEveryAttributeInOrder()
    {
        using var game = new HeadlessGame();
        var table = VantrelAttributes.Definitions;

        Assert.Equal(316, table.Count());
        Assert.Equal((VantrelAttributes.AbilityDefs, VantrelAttributes.IABOfferID), (table.First(), table.Last()));
        Assert.Same(CoreAttributes.Name, table[10140]);
        Assert.Equal(typeof(Attribute<int?>[]), table.GetAttributeType(77381929));
        // The lookup answers with plain object here instead of throwing.
        Assert.Equal(typeof(object), table.GetAttributeType(CoreAttributes.SteamPrice.Key));
        // The whole log is compared, so any further warning during these lookups fails the test.
        Assert.Equal(["Warning: Unknown attribute 10974"], game.Log);
    }

    /// <summary>A value type that JSON can't hold would fail here, not in the message that first brings one.</summary>
    [Fact]
    public void EveryAttribute_CanBeRead() =>
        Assert.All(VantrelAttributes.Definitions, definition =>
        {
            // A null value still has to produce an attribute of the defined type, which can come
            // only from the key.
            var read = JSON.Deserialize<BaseAttribute>($$"""{"name": {{definition.Key}}, "value": null}""")!;
            Assert.Equal((definition.ValueType, null), (read.ValueType, read.ObjectValue));
        });

    [Theory]
    [InlineData(10000, $"\"{id}\"")]
    [InlineData(400060, "\"Unit\"")]
    [InlineData(400160, "[\"Fire\",\"Time\"]")]
    [InlineData(10487, "1500000000000")]
    [InlineData(77381929, """[{"name":400390,"value":50,"originalValue":50}]""")]
    [InlineData(12018, $"{{\"{id}\":\"{id}\"}}")]
    [InlineData(10950, $"[{{\"id\":\"{id}\",\"name\":\"turn\"}}]")]
    [InlineData(402131, """[{"predicates":[{"attributeMask":{"key":400150,"values":[5]},"maskOperator":"gt"}]}]""")]
    [InlineData(10630, """[{"rewardType":"gold","rewardAmount":5,"name":"RewardDefinition"}]""")]
    [InlineData(400669, """{"draft":{"id":"locked.draft"}}""")]
    [InlineData(400070, """{"a":[1,null,"x"]}""")]
    public void Values_TravelInTheirForm(int key, string value)
    {
        var text = $$"""{"name":{{key}},"value":{{value}},"originalValue":{{value}}}""";

        // Compared character by character: the order of properties, the lack of spaces and the
        // names of enum values are all part of the form.
        Assert.Equal(text, JSON.ToJSON(JSON.Deserialize<BaseAttribute>(text)));
    }
}
