/*
 * Tests the conversions between program values and their protobuf form: plain values, lists,
 * dictionaries, IDs and attributes. FromObject picks the form by the value, while ToObject needs
 * the wanted type, as the same protobuf value can become different types. Some mismatches throw,
 * whereas an unknown enum name or an unusable attribute is logged or left out, and the tests pin
 * down which is which.
 */
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.protobuf;
using vrk.core.tests.attributes;
using vrk.testing;
using Value = vrk.protocol.Object;

namespace vrk.core.tests.protobuf;

public sealed class ProtobufExtensionsTests
{
    private static readonly Guid id = new("00000000-89ab-cdef-f123-456789abcdef");

    /// <summary>
    /// Besides one value of each kind, these hold the edges: a null inside a list, an empty text,
    /// an empty key and an empty list as a dictionary's value.
    /// </summary>
    public static TheoryData<object> Values =>
    [
        true,
        -5,
        0.5f,
        "",
        id,
        7L,
        DayOfWeek.Friday,
        new[] { "Fire", null, "Time" },
        new[] { DayOfWeek.Friday, DayOfWeek.Monday },
        new Dictionary<string, int[]> { ["a"] = [1, 2], [""] = [] },
    ];

    [Theory]
    [MemberData(nameof(Values))]
    public void Values_ComeBackAsTheyWere(object value) =>
        Assert.Equal(value, ProtobufExtensions.FromObject(value).ToObject(value.GetType()));

    [Fact]
    public void Ids_AreTheDigitsOfTheirText()
    {
        var proto = id.ToProtoGuid();

        // The halves follow the digits as written: the first sixteen, 00000000 89abcdef, make hi
        // and the last sixteen make lo. The byte array of a Guid has its first three groups turned
        // round, so copying bytes straight across would give other numbers.
        Assert.Equal((0x89abcdeful, 0xf123456789abcdeful), (proto.hi, proto.lo));
        Assert.Equal(id, proto.ToGuid());
        // With hi equal, lo decides. Both comparisons need unsigned numbers: lo begins with f and
        // hi is set against a lone top bit, so as signed values each result would be reversed.
        Assert.Equal(1, proto.CompareTo(new() { hi = proto.hi, lo = 1 }));
        Assert.Equal(-1, proto.CompareTo(new() { hi = 1ul << 63 }));

        var value = ProtobufExtensions.FromObject(proto);
        Assert.Equal(id, value.ToObject(typeof(Guid)));
        Assert.Equal(new ArchetypeID(id), Assert.IsType<ArchetypeID>(value.ToObject(typeof(ArchetypeID))));
    }

    [Fact]
    public void Values_ThatDontFit_Fail()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        var list = ProtobufExtensions.FromObject(new[] { 1 });
        var dictionary = ProtobufExtensions.FromObject(new Dictionary<string, int>());

        var noList = Assert.Throws<ArgumentException>(() => list.ToObject(typeof(List<int>)));
        var noTexts = Assert.Throws<ArgumentException>(() => dictionary.ToObject(typeof(Dictionary<int, int>)));
        // This one already fails on the way in, while the two above could be built and fail only
        // when converted back.
        Assert.Throws<InvalidCastException>(() => ProtobufExtensions.FromObject(new Dictionary<int, int> { [1] = 1 }));

        Assert.Equal("ProtoObject is a ARRAY type, but target type is not an array.", noList.Message);
        Assert.Equal("ProtobufProcessor currently does not support non-string keys in dictionaries.", noTexts.Message);
        // The exceptions leave no entry in the log, so the single one below comes from the enum
        // name that doesn't exist. That case yields null instead of throwing.
        Assert.Empty(game.Log);

        Assert.Null(ProtobufExtensions.FromObject("Someday").ToObject(typeof(DayOfWeek)));
        Assert.Single(game.Log);
    }

    [Fact]
    public void Attributes_ThatAreUnknownOrDontFit_AreLeftOut()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        protocol.Attribute[] attributes =
        [
            attribute(7, 1),
            attribute(999, 2),
            attribute(8, 3),
            new() { name = 7, value = ProtobufExtensions.FromObject(4), modValue = ProtobufExtensions.FromObject(-1) },
        ];

        // Key 999 is unknown, and key 8 holds a text, which 3 is not, so only the two entries for
        // key 7 remain. Single proves that they become one attribute.
        var armor = (Attribute<int?>)attributes.ToAttributes().Single();

        // The later one of the same key counts.
        Assert.Equal((4, 4, -1), (armor.Value, armor.OriginalValue, armor.ModValue));
        Assert.Single(game.Log);

        // Converted singly, an unknown key isn't dropped: the attribute keeps the number as its
        // name and the protobuf value unconverted.
        var raw = attributes[1].ToIAttribute();
        Assert.Equal((999, 2), (raw.Name, ((Value)raw.ObjectValue!).intValue));
    }

    [Fact]
    public void OfAnAttribute_OnlyTheValueGoesOut()
    {
        // The attribute is made with 3, 2 and 1, but only the 3 is sent. The other two stay null
        // in the message instead of repeating the value.
        var sent = new Attribute<int?>(TestAttributes.Armor.Key, 3, 2, 1).FromIAttribute();

        Assert.Equal((7, 3, null, null), (sent.name, sent.value!.intValue, sent.originalValue, sent.modValue));
    }

    private static protocol.Attribute attribute(int key, object value) => new() { name = key, value = ProtobufExtensions.FromObject(value) };
}
