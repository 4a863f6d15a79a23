namespace vrk.protocol;

/// <summary>What travels to the client: any other message, and the name of its class.</summary>
[MessageName("vrk.Protobuf.ProtoMessage")]
public sealed class ProtoMessage : Message
{
    /// <summary>The full name of the payload's class.</summary>
    public string? messageName;

    /// <summary>The number of the field that holds the payload.</summary>
    public int messageTag;

    /// <summary>Reads all but the payload, which may be too large to be kept twice.</summary>
    public static ProtoMessage ReadHead(ReadOnlySpan<byte> body)
    {
        var head = new ProtoMessage();
        var reader = new ProtoReader(body);

        while (reader.MoveNext())
        {
            if (reader.Field is 1 or 2)
            {
                head.ReadField(ref reader);
            }
            else
            {
                reader.Skip();
            }
        }

        return head;
    }

    /// <summary>Reads the payload from the bytes that this head came from.</summary>
    /// <returns>Null if there is none, or none of a known class.</returns>
    public object? ReadPayload(ReadOnlySpan<byte> body, ProtobufSerializer serializer)
    {
        var reader = new ProtoReader(body);

        while (reader.MoveNext())
        {
            if (reader.Field == messageTag)
            {
                var payload = reader.ReadContent();
                return serializer.Deserialize(serializer.GetKeyImpl(messageName ?? ""), null, ref payload);
            }

            reader.Skip();
        }

        return null;
    }

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: messageName = reader.ReadString(); break;
            case 2: messageTag = reader.ReadInt32(); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteUnlessNull(1, messageName);
        writer.WriteInt64(2, messageTag);
        base.WriteFields(writer);
    }
}
