/*
 * Carries whole archetypes for what was added but only identifiers for what was removed, together
 * with a checksum.
 */
namespace vrk.protocol.collection;

/// <summary>How the archetypes changed.</summary>
[MessageName("vrk.Protobuf.Collection.ArchetypesUpdated")]
public sealed class ArchetypesUpdated : Message
{
    public readonly List<Archetype> added = [];
    public readonly List<UUID> removed = [];
    public string checksum = "";

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            // Each call reads one element, so the list grows by one per field 1, even if fields of
            // other numbers lie between them.
            case 1: reader.AddMessage(added, new()); break;
            case 2: reader.AddMessage(removed, new()); break;
            case 3: checksum = reader.ReadString(); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessages(1, added);
        writer.WriteMessages(2, removed);
        writer.WriteUnlessEmpty(3, checksum);
        base.WriteFields(writer);
    }
}
