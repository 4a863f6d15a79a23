/*
 * Holds one owned copy: its identifiers, its state and its attributes. ReadField takes the fields
 * in whatever order they arrive, while WriteFields puts them out by ascending number. The numbers
 * in both methods must agree, since they alone tell which value is which.
 */
namespace vrk.protocol.collection;

/// <summary>One copy of an archetype that somebody owns.</summary>
[MessageName("vrk.Protobuf.Collection.Item")]
public sealed class Item : Message
{
    public UUID? itemID;
    public UUID? ownerID;
    public UUID? archetypeID;
    public long created;
    public bool isTradable;
    public UUID? lockID;
    public string name = "";
    public UUID? invoiceID;
    public readonly List<Attribute> attributes = [];

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            // Reuses an identifier that is there already, so a repeated field overwrites only the
            // halves it contains.
            case 1: itemID = reader.ReadMessage(itemID ?? new()); break;
            case 2: ownerID = reader.ReadMessage(ownerID ?? new()); break;
            case 3: archetypeID = reader.ReadMessage(archetypeID ?? new()); break;
            case 4: created = reader.ReadInt64(); break;
            case 5: isTradable = reader.ReadBoolean(); break;
            case 6: lockID = reader.ReadMessage(lockID ?? new()); break;
            case 7: name = reader.ReadString(); break;
            case 8: invoiceID = reader.ReadMessage(invoiceID ?? new()); break;
            case 9: reader.AddMessage(attributes, new()); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessage(1, itemID);
        writer.WriteMessage(2, ownerID);
        writer.WriteMessage(3, archetypeID);
        writer.WriteUnlessZero(4, created);
        writer.WriteUnlessFalse(5, isTradable);
        // Null leaves the field out, but a UUID of zeros is written, because UUID writes both
        // halves whatever their value. So the two stay distinct.
        writer.WriteMessage(6, lockID);
        writer.WriteUnlessEmpty(7, name);
        writer.WriteMessage(8, invoiceID);
        writer.WriteMessages(9, attributes);
        base.WriteFields(writer);
    }
}
