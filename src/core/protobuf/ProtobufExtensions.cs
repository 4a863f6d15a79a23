using System.Buffers.Binary;
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using vrk.core.attributes;
using vrk.protocol;
using Value = vrk.protocol.Object;

namespace vrk.core.protobuf;

/// <summary>Turns the values of Protocol Buffers messages into those of the program, and back.</summary>
public static class ProtobufExtensions
{
    public static Guid ToGuid(this UUID id)
    {
        Span<byte> bytes = stackalloc byte[16];
        BinaryPrimitives.WriteUInt64BigEndian(bytes, id.hi);
        BinaryPrimitives.WriteUInt64BigEndian(bytes[8..], id.lo);
        return new Guid(bytes, bigEndian: true);
    }

    public static UUID ToProtoGuid(this Guid id)
    {
        Span<byte> bytes = stackalloc byte[16];
        id.TryWriteBytes(bytes, bigEndian: true, out _);
        return new UUID { hi = BinaryPrimitives.ReadUInt64BigEndian(bytes), lo = BinaryPrimitives.ReadUInt64BigEndian(bytes[8..]) };
    }

    /// <summary>Gives the order of the texts.</summary>
    public static int CompareTo(this UUID lhs, UUID rhs) => (lhs.hi, lhs.lo).CompareTo((rhs.hi, rhs.lo));

    /// <summary>
    /// Gives a value in the form that the type wants: a text as a member of an enumeration, a GUID as an identifier. Nothing else
    /// is fitted to it.
    /// </summary>
    /// <exception cref="ArgumentException">A list or a dictionary for a type that is none.</exception>
    public static object? ToObject(this Value? value, Type targetType) => value?.objectType switch
    {
        Value.Type.ARRAY => toArray(value.arrayValue, targetType),
        Value.Type.DICT => toDictionary(value.dictionaryValue, targetType),
        Value.Type.STRING when targetType.IsEnum =>
            TypeConversionUtil.TryConvertTo(value.stringValue, targetType, out var member) ? member : null,
        Value.Type.STRING => value.stringValue,
        Value.Type.BOOL => value.boolValue,
        Value.Type.INT => value.intValue,
        Value.Type.FLOAT => value.floatValue,
        Value.Type.UUID => toID(value.guidValue, targetType),
        Value.Type.JSON => JSON.Deserialize(value.stringValue, targetType),
        _ => null,
    };

    /// <summary>Gives a value in the form in which it can travel. What has none of its own travels as JSON.</summary>
    /// <exception cref="InvalidCastException">A dictionary has a key that is no text.</exception>
    [return: NotNullIfNotNull(nameof(value))]
    public static Value? FromObject(object? value) => value switch
    {
        null => null,
        Array array => fromArray(array),
        IDictionary dictionary => fromDictionary(dictionary),
        UUID id => new Value { objectType = Value.Type.UUID, guidValue = new UUID { hi = id.hi, lo = id.lo } },
        bool truth => new Value { objectType = Value.Type.BOOL, boolValue = truth },
        float number => new Value { objectType = Value.Type.FLOAT, floatValue = number },
        int number => new Value { objectType = Value.Type.INT, intValue = number },
        string text => new Value { objectType = Value.Type.STRING, stringValue = text },
        _ => new Value { objectType = Value.Type.JSON, stringValue = JSON.ToJSON(value) },
    };

    /// <summary>
    /// Makes the attribute that the program's table of definitions describes. False for an unknown one, and for one whose values
    /// don't fit, which is logged.
    /// </summary>
    public static bool TryToIAttribute(this protocol.Attribute protoAttribute, [NotNullWhen(true)] out BaseAttribute? attribute)
    {
        attribute = null;

        if (AttributeDefinitions.Definitions[protoAttribute.name] is not { } definition)
        {
            return false;
        }

        try
        {
            var type = definition.SecondaryType ?? definition.ValueType;
            attribute = definition.Factory(
                protoAttribute.value.ToObject(type), protoAttribute.originalValue.ToObject(type), protoAttribute.modValue.ToObject(type));
            return true;
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return false;
        }
    }

    /// <summary>As <see cref="TryToIAttribute"/>, but instead of failing it makes an attribute with the values as they came.</summary>
    public static BaseAttribute ToIAttribute(this protocol.Attribute protoAttribute) =>
        protoAttribute.TryToIAttribute(out var attribute)
            ? attribute
            : new MutableAttribute<object>(
                protoAttribute.name, protoAttribute.value, protoAttribute.originalValue, protoAttribute.modValue);

    /// <summary>Makes a set of those attributes that the program knows and whose values fit.</summary>
    public static ReadOnlyAttributes ToAttributes(this IReadOnlyCollection<protocol.Attribute> attributes) =>
        new ProtobufAttributes(attributes).AsReadOnly;

    /// <summary>Takes over only the current value.</summary>
    public static protocol.Attribute FromIAttribute(this BaseAttribute attribute) =>
        new() { name = attribute.Name, value = FromObject(attribute.ObjectValue) };

    private static Array toArray(List<Value> values, Type targetType)
    {
        if (targetType.GetElementType() is not { } elementType || !targetType.IsArray)
        {
            throw new ArgumentException("ProtoObject is a ARRAY type, but target type is not an array.");
        }

        var array = Array.CreateInstance(elementType, values.Count);

        for (var i = 0; i < values.Count; i++)
        {
            array.SetValue(values[i].ToObject(elementType), i);
        }

        return array;
    }

    private static IDictionary toDictionary(List<KeyObjectPair> pairs, Type targetType)
    {
        if (targetType.GetGenericArguments() is not [var keyType, var valueType] || keyType != typeof(string))
        {
            throw new ArgumentException("ProtobufProcessor currently does not support non-string keys in dictionaries.");
        }

        var dictionary = (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(keyType, valueType))!;

        foreach (var pair in pairs)
        {
            dictionary[pair.key ?? ""] = pair.value.ToObject(valueType);
        }

        return dictionary;
    }

    private static object? toID(UUID? id, Type targetType) =>
        id is null ? null : TypeConversionUtil.TryGuidConvert(id.ToGuid(), targetType, out var typed) ? typed : id.ToGuid();

    private static Value fromArray(Array array)
    {
        var value = new Value { objectType = Value.Type.ARRAY };

        foreach (var element in array)
        {
            // What is absent needs a value of its own, or those behind it would move up.
            value.arrayValue.Add(FromObject(element) ?? new Value());
        }

        return value;
    }

    private static Value fromDictionary(IDictionary dictionary)
    {
        var value = new Value { objectType = Value.Type.DICT };

        foreach (DictionaryEntry entry in dictionary)
        {
            value.dictionaryValue.Add(new KeyObjectPair { key = (string)entry.Key, value = FromObject(entry.Value) });
        }

        return value;
    }
}
