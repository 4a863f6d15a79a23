namespace vrk.protocol.collection;

/// <summary>All archetypes of the game.</summary>
[MessageName("vrk.Protobuf.Collection.AllArchetypesFound")]
public sealed class AllArchetypesFound : Message
{
    public readonly List<Archetype> archetypes = [];

    /// <summary>Names this state of the list, so that the server can tell whether a stored one is current.</summary>
    public string checksum = "";

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: reader.AddMessage(archetypes, new()); break;
            case 2: checksum = reader.ReadString(); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteMessages(1, archetypes);
        writer.WriteUnlessEmpty(2, checksum);
        base.WriteFields(writer);
    }
}
