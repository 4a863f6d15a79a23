/*
 * Pairs an archetype with two separate counts, one for tradable copies and one for the others.
 */
namespace vrk.protocol.collection;

/// <summary>How many copies of an archetype an account owns.</summary>
[MessageName("vrk.Protobuf.Collection.CollectionCount")]
public sealed class CollectionCount : Message
{
    public UUID? archetypeID;
    public int tradable;
    public int nontradable;

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: archetypeID = reader.ReadMessage(archetypeID ?? new()); break;
            case 2: tradable = reader.ReadInt32(); break;
            case 3: nontradable = reader.ReadInt32(); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessage(1, archetypeID);
        // A count of zero is left out, and reads back as the field's default. A negative one is
        // widened to 64 bits, and ReadInt32 cuts it down to the same number.
        writer.WriteUnlessZero(2, tradable);
        writer.WriteUnlessZero(3, nontradable);
        base.WriteFields(writer);
    }
}
