namespace vrk.protocol;

/// <summary>A GUID. The first sixteen digits of its text are the number <see cref="hi"/>, the others <see cref="lo"/>.</summary>
[MessageName("vrk.Protobuf.UUID")]
public sealed class UUID : Message
{
    public ulong lo;
    public ulong hi;

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: lo = reader.ReadFixed64(); break;
            case 2: hi = reader.ReadFixed64(); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteFixed64(1, lo);
        writer.WriteFixed64(2, hi);
        base.WriteFields(writer);
    }
}
