namespace vrk.Protobuf;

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
        typeof(Collection.AllArchetypesFound),
        typeof(Collection.ArchetypesFound),
        typeof(Collection.ArchetypesUpdated),
        typeof(Collection.Collection),
        typeof(Collection.CollectionCount),
        typeof(Collection.CollectionCountFound),
        typeof(Collection.CollectionFound),
        typeof(Collection.CollectionFoundPart),
        typeof(Collection.Item),
        typeof(KeyObjectPair),
        typeof(Object),
        typeof(Object.Type),
        typeof(Progression.AllScenarios),
        typeof(Progression.Scenario),
        typeof(ProtoMessage),
        typeof(UUID),
    ];

    /// <returns>-1 for any other type.</returns>
    public int GetKeyImpl(Type type) => Array.IndexOf(knownTypes, type);

    /// <summary>Finds a class by its full name, under which messages travel.</summary>
    /// <inheritdoc cref="GetKeyImpl(Type)"/>
    public int GetKeyImpl(string typeName) => Array.FindIndex(knownTypes, type => type.FullName == typeName);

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
}
