/*
 * Asks a server for its archetypes as a signed-in client and reads the binary answer with
 * protobuf-net. The bytes hold a Wrapper, which names the message inside it and carries the list.
 * Each archetype has an ID and attributes, and a test looks up an attribute by number to get its
 * value as text. The member numbers and data formats tie these classes to the bytes, so changing
 * one makes them read something else.
 */
using System.Text.Json.Nodes;
using ProtoBuf;

namespace vantrel.server.tests;

/// <summary>The list of all archetypes as another library reads it.</summary>
[ProtoContract]
internal sealed class Wrapper
{
    [ProtoMember(1)]
    public string Name { get; set; } = "";

    [ProtoMember(2)]
    public int Tag { get; set; }

    /// <summary>
    /// The member number is the same 100 that the message gives as its Tag.
    /// </summary>
    [ProtoMember(100, IsRequired = true)]
    public AllArchetypes Archetypes { get; set; } = new();
}

[ProtoContract]
internal sealed class AllArchetypes
{
    [ProtoMember(1)]
    public List<Archetype> All { get; set; } = [];

    [ProtoMember(2)]
    public string Checksum { get; set; } = "";

    /// <summary>As a client hears it.</summary>
    public static async Task<AllArchetypes> Of(LocalServer server)
    {
        server.MakeAccount("reader", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "reader");
        await client.Send("GetProtobufAllArchetypesList", new JsonObject());
        return read(await client.HearBinary());
    }

    private static AllArchetypes read(byte[] message)
    {
        var wrapper = Serializer.Deserialize<Wrapper>(message.AsSpan());
        Assert.Equal(("vrk.Protobuf.Collection.AllArchetypesFound", 100), (wrapper.Name, wrapper.Tag));
        return wrapper.Archetypes;
    }
}

[ProtoContract]
internal sealed class Archetype
{
    [ProtoMember(1, IsRequired = true)]
    public ProtoID ID { get; set; } = new();

    [ProtoMember(2)]
    public List<ProtoAttribute> Attributes { get; set; } = [];

    /// <summary>The value of an attribute as text; lists have commas.</summary>
    public string this[int attribute] => Attributes.Find(found => found.Name == attribute)?.Value.ToString() ?? "";
}

[ProtoContract]
internal sealed class ProtoID
{
    [ProtoMember(1, DataFormat = DataFormat.FixedSize)]
    public ulong Low { get; set; }

    [ProtoMember(2, DataFormat = DataFormat.FixedSize)]
    public ulong High { get; set; }

    /// <summary>
    /// Both halves are padded to 16 digits, as Guid.Parse needs 32 in all: High 1 and Low 2 give
    /// 00000000-0000-0001-0000-000000000002.
    /// </summary>
    public override string ToString() => Guid.Parse($"{High:x16}{Low:x16}").ToString();
}

[ProtoContract]
internal sealed class ProtoAttribute
{
    [ProtoMember(1, DataFormat = DataFormat.ZigZag)]
    public int Name { get; set; }

    [ProtoMember(2, IsRequired = true)]
    public ProtoValue Value { get; set; } = new();
}

[ProtoContract]
internal sealed class ProtoValue
{
    [ProtoMember(1)]
    public int Type { get; set; }

    [ProtoMember(2)]
    public List<ProtoValue> List { get; set; } = [];

    [ProtoMember(4)]
    public string Text { get; set; } = "";

    [ProtoMember(5)]
    public bool Flag { get; set; }

    [ProtoMember(6)]
    public int Number { get; set; }

    [ProtoMember(7)]
    public float Real { get; set; }

    [ProtoMember(8)]
    public ProtoID? ID { get; set; }

    /// <summary>
    /// Type decides which member counts. A list joins the texts of its own values, so the numbers 1
    /// and 2 become "1,2". Type 8 holds JSON: a plain string loses its quotes, while an object or
    /// array stays as it was written. A type without a case throws, so that no test goes on with a
    /// value that was not read.
    /// </summary>
    public override string ToString() => Type switch
    {
        1 => string.Join(',', List),
        3 => Text,
        4 => Flag.ToString(),
        5 => Number.ToString(),
        6 => Real.ToString(),
        7 => ID!.ToString(),
        8 => JsonNode.Parse(Text) is JsonValue text ? (string)text! : Text,
        _ => throw new InvalidDataException($"There is no type {Type}."),
    };
}
