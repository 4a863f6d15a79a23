/*
 * Copies the definitions once into a list, which keeps their order for walking, and indexes that
 * copy by key for lookups.
 */
using System.Collections;

namespace vrk.core.attributes;

/// <summary>A table made from a list of definitions. Two with the same key are an error.</summary>
public sealed class FieldsToAttributeDefinitions : IAttributeDefinitions
{
    private readonly List<AttributeDefinition> definitions;
    private readonly Dictionary<int, AttributeDefinition> byKey;

    public FieldsToAttributeDefinitions(IEnumerable<AttributeDefinition> definitions)
    {
        this.definitions = [.. definitions];
        // Built from the copy, so the caller's sequence is walked only once. ToDictionary throws
        // on a repeated key.
        byKey = this.definitions.ToDictionary(static definition => definition.Key);
    }

    /// <summary>
    /// Unlike GetAttributeType, this logs nothing for an unknown key.
    /// </summary>
    public AttributeDefinition? this[int key] => byKey.GetValueOrDefault(key);

    public Type GetAttributeType(int key)
    {
        if (byKey.TryGetValue(key, out var definition))
        {
            return definition.ValueType;
        }

        Log.Warning($"Unknown attribute {key}");
        // Agrees with MissingAttributes, whose placeholders are attributes of object.
        return typeof(object);
    }

    public List<AttributeDefinition>.Enumerator GetEnumerator() => definitions.GetEnumerator();

    IEnumerator<AttributeDefinition> IEnumerable<AttributeDefinition>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
