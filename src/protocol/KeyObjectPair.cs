namespace vrk.protocol;

/// <summary>An entry of a dictionary.</summary>
[MessageName("vrk.Protobuf.KeyObjectPair")]
public sealed class KeyObjectPair : Message
{
    public string? key;
    public Object? value;

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: key = reader.ReadString(); break;
            case 2: value = reader.ReadMessage(value ?? new()); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteUnlessNull(1, key);
        writer.WriteMessage(2, value);
        base.WriteFields(writer);
    }
}
