/*
 * Holds ProtobufSerializer to the bytes that OtherImplementation writes for the same messages, and
 * to InvalidDataException for input that is malformed, too deep or too large. Several tests give
 * messages as hex, where dashes and spaces only group the bytes and bytesOf drops them. The
 * helpers read and write look up the serializer's key for a type before they use it, and rewrite
 * does one after the other.
 */
using vrk.protocol.collection;

namespace vrk.protocol.tests;

public sealed class MessageTests
{
    private static readonly ProtobufSerializer serializer = new();

    public static TheoryData<Type> Messages => [.. OtherImplementation.Messages];

    [Theory]
    [MemberData(nameof(Messages))]
    public void EveryMember_TravelsAsOthersWriteIt(Type type)
    {
        var message = new Samples().Fill(type);
        var empty = Activator.CreateInstance(type)!;
        var bytes = OtherImplementation.Write(message);

        // Equal bytes show that writing agrees. Writing what was read through the library shows
        // that reading loses nothing, and the empty message shows which zeros are written.
        Assert.Equal(bytes, write(message));
        Assert.Equal(bytes, OtherImplementation.Write(read(type, bytes)));
        Assert.Equal(OtherImplementation.Write(empty), write(empty));
    }

    /// <summary>The fields of a newer server survive in all forms: number, eight bytes, text, group within a group, four bytes.</summary>
    [Fact]
    public void UnknownFields_ComeAfterTheKnownOnes()
    {
        // The outer fields all have the number 20: A001 is 160, or 20 × 8 + 0, and the remainder
        // names the form, up to 5 in A501.
        const string unknown = "A001-AC02 A101-0102030405060708 A201-03-616263 A301-AB01-AC01-0801-A401 A501-01020304";
        const string known = "0A-12-09-0100000000000000-11-0200000000000000";

        Assert.Equal(bytesOf(known + unknown), rewrite<Archetype>(unknown + known));
        Assert.Equal(bytesOf("0A-00 1064" + unknown), rewrite<ProtoMessage>(unknown + "0A-00 1064"));
    }

    [Fact]
    public void RepeatedFields_AreCollectedOrMerged()
    {
        // The two removed IDs are collected in order although an added archetype stands between
        // them. Of the two checksums the last one counts.
        var updated = read<ArchetypesUpdated>("12-09-090100000000000000 0A-00 12-09-090200000000000000 1A-01-61 1A-01-62");
        Assert.Equal([1ul, 2ul], updated.removed.Select(static id => id.lo));
        Assert.Single(updated.added);
        Assert.Equal("b", updated.checksum);

        // The value comes in two pieces, 0805 with its type and 3007 with its number. The second
        // must add to the first, not replace it.
        var attribute = read<Attribute>("12-02-0805 12-02-3007");
        Assert.Equal((Object.Type.INT, 7), (attribute.value!.objectType, attribute.value.intValue));
    }

    /// <summary>
    /// Each row is read as an Object. In "1204-2203-61 0800" the text claims three bytes where its
    /// embedded message has two left, though the outer one has a third, so the inner limit must
    /// hold.
    /// </summary>
    [Theory]
    [InlineData("0809", "a type that doesn't exist")]
    [InlineData("08FFFFFFFFFFFFFFFFFF01", "the type -1")]
    [InlineData("08", "a number that is missing")]
    [InlineData("08FFFFFFFFFFFFFFFFFFFF01", "a number without end")]
    [InlineData("0D00000000", "a number in the form of a fraction")]
    [InlineData("220261", "a text longer than the message")]
    [InlineData("22FFFFFFFF0F", "a text of four gigabytes")]
    [InlineData("22FFFFFFFFFFFFFFFFFF01", "a text of negative length")]
    [InlineData("1204-2203-61 0800", "a text longer than its embedded message")]
    [InlineData("3D0000", "half a fraction")]
    [InlineData("0001", "the field 0")]
    [InlineData("A301-0801", "a group without end")]
    [InlineData("A301-AC01", "a group that ends as another")]
    [InlineData("A401", "the end of no group")]
    [InlineData("A601", "a field of no known form")]
    public void MalformedMessages_Fail(string hex, string reason) =>
        Assert.True(Record.Exception(() => read<Object>(hex)) is InvalidDataException, reason);

    [Fact]
    public void DamagedMessages_FailCleanlyOrAreRead()
    {
        var whole = OtherImplementation.Write(new Samples().Fill(typeof(AllArchetypesFound)));

        Parallel.For(0, 2000, seed =>
        {
            // The seed decides every cut and change, so a failure can be repeated from the number
            // in its message.
            var random = new Random(seed);
            // Cuts off at least one byte and may leave none, which is why the loop checks the
            // length before it picks a byte.
            var bytes = whole[..random.Next(whole.Length)];

            for (var i = random.Next(4); i > 0 && bytes.Length > 0; i--)
            {
                bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            }

            Assert.True(Record.Exception(() => read(typeof(AllArchetypesFound), bytes)) is null or InvalidDataException, $"Seed {seed}");
        });
    }

    [Fact]
    public void MessagesThatWouldFillStackOrMemory_Fail()
    {
        var value = new Object();

        // Makes 101 objects one within another, which must still be readable. One more is too
        // deep.
        for (var i = 0; i < 100; i++)
        {
            value = new Object { arrayValue = { value } };
        }

        read(typeof(Object), write(value));

        var tooDeep = write(new Object { arrayValue = { value } });
        // A3 01 opens a group that nothing closes, while 12 00 is an empty value in two bytes,
        // cheap to send but costly if each became an object.
        var endlessGroups = repeat([0xA3, 1], 100_000);
        var millionsOfMessages = repeat([0x12, 0], 10_000_001);

        Assert.Throws<InvalidDataException>(() => read(typeof(Object), tooDeep));
        Assert.Throws<InvalidDataException>(() => read(typeof(Object), endlessGroups));
        Assert.Throws<InvalidDataException>(() => read(typeof(Attribute), millionsOfMessages));
    }

    private static T read<T>(string hex) => (T)read(typeof(T), bytesOf(hex));

    private static object read(Type type, byte[] bytes)
    {
        var reader = new ProtoReader(bytes);
        return serializer.Deserialize(serializer.GetKeyImpl(type), null, ref reader)!;
    }

    private static byte[] rewrite<T>(string hex) => write(read<T>(hex)!);

    private static byte[] write(object message)
    {
        var writer = new ProtoWriter();
        serializer.Serialize(serializer.GetKeyImpl(message.GetType()), message, writer);
        return writer.Written.ToArray();
    }

    private static byte[] repeat(byte[] field, int times)
    {
        var fields = new byte[field.Length * times];

        for (var i = 0; i < fields.Length; i++)
        {
            fields[i] = field[i % field.Length];
        }

        return fields;
    }

    private static byte[] bytesOf(string hex) => Convert.FromHexString(hex.Replace("-", "").Replace(" ", ""));
}
