/*
 * Carries a collection along with two numbers that place it among its sibling chunks; nothing here
 * joins the chunks or checks the numbers.
 */
namespace vrk.protocol.collection;

/// <summary>A piece of a collection that is too large for one message.</summary>
[MessageName("vrk.Protobuf.Collection.CollectionFoundPart")]
public sealed class CollectionFoundPart : Message
{
    public Collection? collection;
    public int chunkNum;
    public int chunkTotal;

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: collection = reader.ReadMessage(collection ?? new()); break;
            case 2: chunkNum = reader.ReadInt32(); break;
            case 3: chunkTotal = reader.ReadInt32(); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessage(1, collection);
        // Chunk number 0 takes no bytes, so on reading it can't be told from a missing number.
        writer.WriteUnlessZero(2, chunkNum);
        writer.WriteUnlessZero(3, chunkTotal);
        base.WriteFields(writer);
    }
}
