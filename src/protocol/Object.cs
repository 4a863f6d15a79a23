namespace vrk.protocol;

/// <summary>A value of any type. <see cref="objectType"/> tells which of the others counts.</summary>
[MessageName("vrk.Protobuf.Object")]
public sealed class Object : Message
{
    public Type objectType;
    public string stringValue = "";
    public bool boolValue;
    public int intValue;
    public float floatValue;
    public UUID? guidValue;

    // There are millions of values, of which few have a list.
    private List<Object>? array;
    private List<KeyObjectPair>? dictionary;

    [MessageName("vrk.Protobuf.Object+Type")]
    public enum Type
    {
        UNKNOWN = 0,
        ARRAY = 1,
        DICT = 2,
        STRING = 3,
        BOOL = 4,
        INT = 5,
        FLOAT = 6,
        UUID = 7,

        /// <summary>The text holds JSON.</summary>
        JSON = 8,
    }

    public List<Object> arrayValue => array ??= [];

    public List<KeyObjectPair> dictionaryValue => dictionary ??= [];

    internal static Type ToType(long number) =>
        number is >= (long)Type.UNKNOWN and <= (long)Type.JSON
            ? (Type)number
            : throw new InvalidDataException($"There is no type {number} of Protocol Buffers values.");

    internal override void ReadField(ref ProtoReader reader)
    {
        switch (reader.Field)
        {
            case 1: objectType = ToType(reader.ReadInt64()); break;
            case 2: reader.AddMessage(arrayValue, new()); break;
            case 3: reader.AddMessage(dictionaryValue, new()); break;
            case 4: stringValue = reader.ReadString(); break;
            case 5: boolValue = reader.ReadBoolean(); break;
            case 6: intValue = reader.ReadInt32(); break;
            case 7: floatValue = reader.ReadSingle(); break;
            case 8: guidValue = reader.ReadMessage(guidValue ?? new()); break;
            default: base.ReadField(ref reader); break;
        }
    }

    internal override void WriteFields(ProtoWriter writer)
    {
        writer.WriteInt64(1, (int)ToType((int)objectType));
        writer.WriteMessages(2, array);
        writer.WriteMessages(3, dictionary);
        writer.WriteUnlessEmpty(4, stringValue);
        writer.WriteUnlessFalse(5, boolValue);
        writer.WriteUnlessZero(6, intValue);
        writer.WriteUnlessZero(7, floatValue);
        writer.WriteMessage(8, guidValue);
        base.WriteFields(writer);
    }
}
