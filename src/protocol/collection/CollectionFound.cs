/*
 * Wraps one collection, which stays null if the field never arrives.
 */
namespace vrk.protocol.collection;

[MessageName("vrk.Protobuf.Collection.CollectionFound")]
public sealed class CollectionFound : Message
{
    public Collection? collection;

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            // Reading into the present collection appends further items to its list if the field
            // is repeated.
            case 1: collection = reader.ReadMessage(collection ?? new()); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessage(1, collection);
        base.WriteFields(writer);
    }
}
