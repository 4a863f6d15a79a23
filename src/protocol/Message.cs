namespace vrk.protocol;

/// <summary>
/// A message in Protocol Buffers form. Fields that this version of the program doesn't know are kept, and written again after
/// the known ones.
/// </summary>
public abstract class Message
{
    private UnknownFields? unknown;

    /// <summary>Takes over the field at which the reader stands.</summary>
    internal virtual void ReadField(ref ProtoReader reader) => (unknown ??= new UnknownFields()).Add(reader.Skip());

    internal virtual void WriteFields(ProtoWriter writer)
    {
        if (unknown is not null)
        {
            writer.WriteFields(unknown.Bytes);
        }
    }
}
