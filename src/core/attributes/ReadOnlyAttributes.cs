using System.Collections;

namespace vrk.core.attributes;

/// <summary>A live view of an attribute set that has no way to write. Reading may still add an empty attribute to the set.</summary>
public sealed class ReadOnlyAttributes(MutableAttributes source) : IHasAttributes
{
    public ReadOnlyAttributes()
        : this(new MutableAttributes())
    {
    }

    /// <inheritdoc cref="MutableAttributes(IEnumerable{BaseAttribute?}, int)"/>
    public ReadOnlyAttributes(IEnumerable<BaseAttribute?> attributes, int capacity = 0)
        : this(new MutableAttributes(attributes, capacity))
    {
    }

    public int Count => Source.Count;

    internal MutableAttributes Source { get; } = source;

    public bool HasAttribute(int key) => Source.HasAttribute(key);

    public BaseAttribute GetAttribute(int key) => Source.GetAttribute(key);

    public Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) => Source.GetAttribute(definition);

    public AttributeDictionary.Enumerator GetEnumerator() => Source.GetEnumerator();

    IEnumerator<BaseAttribute> IEnumerable<BaseAttribute>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
