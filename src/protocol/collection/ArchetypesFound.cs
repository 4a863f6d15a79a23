/*
 * Reads and writes a list of archetypes with the checksum and key that belong to it, and leaves
 * other field numbers to the base class.
 */
namespace vrk.protocol.collection;

/// <summary>Those archetypes that were asked for under a key.</summary>
[MessageName("vrk.Protobuf.Collection.ArchetypesFound")]
public sealed class ArchetypesFound : Message
{
    public readonly List<Archetype> archetypes = [];
    public string checksum = "";
    public string key = "";

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: reader.AddMessage(archetypes, new()); break;
            case 2: checksum = reader.ReadString(); break;
            case 3: key = reader.ReadString(); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessages(1, archetypes);
        // An empty text is left out, and a new object already holds "", so it reads back the same.
        writer.WriteUnlessEmpty(2, checksum);
        writer.WriteUnlessEmpty(3, key);
        base.WriteFields(writer);
    }
}
