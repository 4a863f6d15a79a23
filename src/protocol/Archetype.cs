namespace vrk.protocol;

/// <summary>A card, a product or anything else that the server defines.</summary>
[MessageName("vrk.Protobuf.Archetype")]
public sealed class Archetype : Message
{
    public UUID? guid;
    public readonly List<Attribute> attributes = [];

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: guid = reader.ReadMessage(guid ?? new()); break;
            case 2: reader.AddMessage(attributes, new()); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessage(1, guid);
        writer.WriteMessages(2, attributes);
        base.WriteFields(writer);
    }
}
