/*
 * Wraps a list of counts as the only field of a message.
 */
namespace vrk.protocol.collection;

[MessageName("vrk.Protobuf.Collection.CollectionCountFound")]
public sealed class CollectionCountFound : Message
{
    public readonly List<CollectionCount> collectionCountList = [];

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            // When the list is full, AddMessage counts the elements that follow in a row and makes
            // room for them at once.
            case 1: reader.AddMessage(collectionCountList, new()); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessages(1, collectionCountList);
        base.WriteFields(writer);
    }
}
