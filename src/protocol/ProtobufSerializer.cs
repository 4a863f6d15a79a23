using System.Collections;
using System.Reflection;
using vrk.protocol.collection;
using vrk.protocol.progression;

namespace vrk.protocol;

/// <summary>
/// Reads and writes messages whose type is known only while the program runs. Each type has a number, its key. Usable from
/// every thread.
/// </summary>
public sealed class ProtobufSerializer
{
    private static readonly Type[] knownTypes =
    [
        typeof(Archetype),
        typeof(Attribute),
        typeof(AllArchetypesFound),
        typeof(ArchetypesFound),
        typeof(ArchetypesUpdated),
        typeof(Collection),
        typeof(CollectionCount),
        typeof(CollectionCountFound),
        typeof(CollectionFound),
        typeof(CollectionFoundPart),
        typeof(Item),
        typeof(KeyObjectPair),
        typeof(Object),
        typeof(Object.Type),
        typeof(AllScenarios),
        typeof(Scenario),
        typeof(ProtoMessage),
        typeof(UUID),
    ];

    private static readonly string[] names =
        Array.ConvertAll(knownTypes, static type => type.GetCustomAttribute<MessageNameAttribute>()!.Name);

    /// <summary>Writes a message, or a list or an array of them.</summary>
    public byte[] Serialize(object value)
    {
        var writer = new ProtoWriter();

        if (value is IEnumerable<Message> messages)
        {
            foreach (var message in messages)
            {
                writer.WriteMessage(1, message);
            }
        }
        else
        {
            Serialize(keyOf(value.GetType()), value, writer);
        }

        return writer.Written.ToArray();
    }

    /// <summary>Reads a message, or a list or an array of them.</summary>
    /// <exception cref="InvalidDataException">The bytes are no such message.</exception>
    public T Deserialize<T>(ReadOnlySpan<byte> bytes)
        where T : class
    {
        var reader = new ProtoReader(bytes);
        var value = typeof(T).IsAssignableTo(typeof(IList))
            ? readList(typeof(T), ref reader)
            : Deserialize(keyOf(typeof(T)), null, ref reader)!;
        return (T)value;
    }

    /// <returns>-1 for any other type.</returns>
    public int GetKeyImpl(Type type) => Array.IndexOf(knownTypes, type);

    /// <summary>Finds a class by the name under which its messages travel.</summary>
    /// <inheritdoc cref="GetKeyImpl(Type)"/>
    public int GetKeyImpl(string typeName) => Array.IndexOf(names, typeName);

    /// <summary>Writes what the value consists of. With an unknown key it does nothing.</summary>
    /// <exception cref="ArgumentException">The value is not of exactly the key's type.</exception>
    public void Serialize(int key, object value, ProtoWriter writer)
    {
        if (!isKnown(key))
        {
            return;
        }

        if (value.GetType() != knownTypes[key])
        {
            throw new ArgumentException($"Not a {knownTypes[key]}, but a {value.GetType()}.", nameof(value));
        }

        if (value is Message message)
        {
            message.WriteFields(writer);
        }
        else
        {
            writer.WriteInt64(1, (int)Object.ToType((int)value));
        }
    }

    /// <summary>Reads what is left of the reader's message, into the given one if there is one.</summary>
    /// <returns>Null for an unknown key.</returns>
    /// <exception cref="InvalidDataException">The bytes are no such message.</exception>
    public object? Deserialize(int key, object? value, ref ProtoReader reader)
    {
        if (!isKnown(key))
        {
            return null;
        }

        if (knownTypes[key].IsEnum)
        {
            return Object.ToType(reader.ReadInt64());
        }

        var message = (Message)(value ?? Activator.CreateInstance(knownTypes[key])!);
        reader.ReadFields(message);
        return message;
    }

    private static bool isKnown(int key) => (uint)key < (uint)knownTypes.Length;

    private int keyOf(Type type) =>
        GetKeyImpl(type) is >= 0 and var key ? key : throw new ArgumentException($"{type} is no Protocol Buffers message.");

    private object readList(Type type, ref ProtoReader reader)
    {
        var element = type.GetElementType() ?? type.GetGenericArguments()[0];
        var key = keyOf(element);
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;

        while (reader.MoveNext())
        {
            if (reader.Field == 1)
            {
                var content = reader.ReadContent();
                list.Add(Deserialize(key, null, ref content));
            }
            else
            {
                reader.Skip();
            }
        }

        if (!type.IsArray)
        {
            return list;
        }

        var array = Array.CreateInstance(element, list.Count);
        list.CopyTo(array, 0);
        return array;
    }
}
