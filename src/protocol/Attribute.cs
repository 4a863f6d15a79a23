namespace vrk.protocol;

/// <summary>An attribute of an archetype, an item or a scenario.</summary>
[MessageName("vrk.Protobuf.Attribute")]
public sealed class Attribute : Message
{
    /// <summary>The attribute's key in the table of definitions.</summary>
    public int name;

    public Object? value;
    public Object? originalValue;
    public Object? modValue;

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: name = reader.ReadZigzag32(); break;
            case 2: value = reader.ReadMessage(value ?? new()); break;
            case 3: originalValue = reader.ReadMessage(originalValue ?? new()); break;
            case 4: modValue = reader.ReadMessage(modValue ?? new()); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteZigzagUnlessZero(1, name);
        writer.WriteMessage(2, value);
        writer.WriteMessage(3, originalValue);
        writer.WriteMessage(4, modValue);
        base.WriteFields(writer);
    }
}
