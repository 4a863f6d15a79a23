/*
 * Builds a protobuf-net model by hand from the schema table and writes messages with it, which
 * gives the tests bytes to compare with. The model is made once, when the class is initialized,
 * and each row of the table becomes a type whose fields are numbered by their position. Messages
 * lists the same types, so a new row also brings a new test case.
 */
using System.Collections;
using ProtoBuf;
using ProtoBuf.Meta;
using vrk.protocol.collection;
using vrk.protocol.progression;

namespace vrk.protocol.tests;

/// <summary>Reads and writes the same classes through a library, which knows the messages from this table alone.</summary>
internal static class OtherImplementation
{
    /// <summary>
    /// The fields in the order of their numbers. "!" marks what is written even if it is zero, "fixed" and "zigzag" the forms of
    /// numbers that are not the usual one.
    /// </summary>
    private static readonly (Type Type, string[] Fields)[] schema =
    [
        (typeof(ProtoMessage), ["messageName", "messageTag !"]),
        (typeof(UUID), ["lo fixed !", "hi fixed !"]),
        (typeof(Object), ["objectType !", "arrayValue", "dictionaryValue", "stringValue", "boolValue", "intValue", "floatValue", "guidValue"]),
        (typeof(KeyObjectPair), ["key", "value"]),
        (typeof(Attribute), ["name zigzag", "value", "originalValue", "modValue"]),
        (typeof(Archetype), ["guid", "attributes"]),
        (typeof(AllArchetypesFound), ["archetypes", "checksum"]),
        (typeof(ArchetypesFound), ["archetypes", "checksum", "key"]),
        (typeof(ArchetypesUpdated), ["added", "removed", "checksum"]),
        (typeof(collection.Collection), ["owningAccountID", "items"]),
        (typeof(CollectionCount), ["archetypeID", "tradable", "nontradable"]),
        (typeof(CollectionCountFound), ["collectionCountList"]),
        (typeof(CollectionFound), ["collection"]),
        (typeof(CollectionFoundPart), ["collection", "chunkNum", "chunkTotal"]),
        (typeof(Item), ["itemID", "ownerID", "archetypeID", "created", "isTradable", "lockID", "name", "invoiceID", "attributes"]),
        (typeof(AllScenarios), ["completed", "available", "unavailable", "roots"]),
        (typeof(Scenario), ["scenarioID", "attributes", "children", "entryRequirements", "completionRequirements"]),
    ];

    /// <summary>
    /// Has to stand below the schema: static fields are initialized in the order of the text, and
    /// createModel goes through that table.
    /// </summary>
    private static readonly RuntimeTypeModel model = createModel();

    public static IEnumerable<Type> Messages => schema.Select(static entry => entry.Type);

    public static byte[] Write(object message)
    {
        var stream = new MemoryStream();
        model.Serialize(stream, message);
        return stream.ToArray();
    }

    private static RuntimeTypeModel createModel()
    {
        var model = RuntimeTypeModel.Create();

        foreach (var (type, fields) in schema)
        {
            // Without the default behaviour the library ignores attributes on the class, so only
            // the fields added below count.
            var description = model.Add(type, applyDefaultBehaviour: false);
            var empty = Activator.CreateInstance(type);

            for (var i = 0; i < fields.Length; i++)
            {
                var words = fields[i].Split(' ');
                // A new instance shows the value a field starts with. A name that is no public
                // field gives null.
                var initial = type.GetField(words[0])?.GetValue(empty);
                // The position is the number: "checksum" is 2 and "key" is 3 in ArchetypesFound. A
                // name put in between would renumber all that follow.
                var field = description.AddField(i + 1, words[0]);
                field.IsRequired = words.Contains("!");
                // The library leaves out a field that equals its default. Required fields and
                // lists get none, so a zero marked "!" is written all the same.
                field.DefaultValue = field.IsRequired || initial is IList ? null : initial;
                // A fixed number always takes its full width, as the eight bytes of each half of a
                // UUID do, while zigzag keeps small negative numbers short: -1 travels as 1.
                field.DataFormat = words.Contains("fixed") ? DataFormat.FixedSize
                    : words.Contains("zigzag") ? DataFormat.ZigZag
                    : DataFormat.Default;
            }
        }

        return model;
    }
}
