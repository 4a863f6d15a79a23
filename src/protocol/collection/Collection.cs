/*
 * Ties a list of items to the account that owns them.
 */
namespace vrk.protocol.collection;

/// <summary>What an account owns.</summary>
[MessageName("vrk.Protobuf.Collection.Collection")]
public sealed class Collection : Message
{
    public UUID? owningAccountID;
    public readonly List<Item> items = [];

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            // If the field comes twice, the second is read into the same object, so that it adds
            // to the first instead of replacing it.
            case 1: owningAccountID = reader.ReadMessage(owningAccountID ?? new()); break;
            case 2: reader.AddMessage(items, new()); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessage(1, owningAccountID);
        writer.WriteMessages(2, items);
        base.WriteFields(writer);
    }
}
