using System.Collections;

namespace vrk.core.attributes;

/// <summary>
/// The attributes of one object. A key never leaves the set again: removing or clearing only empties the values, so that
/// whoever holds an attribute sees it. Reading a known attribute that the set doesn't hold adds an empty one, unless
/// <see cref="UseGlobalDefaults"/> is on.
/// </summary>
public class MutableAttributes : IHasAttributes
{
    private readonly AttributeDictionary data;
    private ReadOnlyAttributes? readOnly;

    public MutableAttributes()
        : this(0)
    {
    }

    /// <summary>Copies the attributes that the program knows. Of two with the same key the later one counts.</summary>
    public MutableAttributes(IEnumerable<BaseAttribute?> attributes, int capacity = 0)
        : this(capacity) => UpdateWith(attributes);

    /// <summary>Makes a copy. It doesn't use the global defaults, whatever the original does.</summary>
    public MutableAttributes(MutableAttributes other)
        : this(other, other.Count)
    {
    }

    public MutableAttributes(ReadOnlyAttributes other)
        : this(other, other.Count)
    {
    }

    /// <summary>Makes an empty attribute for each definition.</summary>
    public MutableAttributes(IAttributeDefinitions definitions)
        : this(0)
    {
        foreach (var definition in definitions)
        {
            data.Add(definition.Factory());
        }
    }

    private protected MutableAttributes(int capacity) => data = new AttributeDictionary(capacity);

    /// <summary>How many attributes the set itself holds, empty ones included.</summary>
    public int Count => data.Count;

    /// <summary>
    /// Answers reads of absent attributes with one empty attribute for each key, which all such sets share. It is for sets
    /// of which there are thousands and which are asked for much that they don't have. Nobody may write to what they answer.
    /// </summary>
    public bool UseGlobalDefaults { get; set; }

    /// <summary>A live view of the same attributes for those who only read.</summary>
    public ReadOnlyAttributes AsReadOnly => readOnly ??= new ReadOnlyAttributes(this);

    public static implicit operator ReadOnlyAttributes?(MutableAttributes? attributes) => attributes?.AsReadOnly;

    /// <summary>
    /// Makes a set of these very attributes without copying them, unknown ones included. Two with the same key are an error.
    /// </summary>
    public static MutableAttributes Adopt(List<BaseAttribute?> attributes)
    {
        var set = new MutableAttributes(attributes.Count);

        foreach (var attribute in attributes)
        {
            if (attribute is not null)
            {
                set.data.Add(attribute);
            }
        }

        return set;
    }

    public bool HasAttribute(int key) => data.ContainsKey(key);

    /// <inheritdoc/>
    /// <remarks>An unknown key gives a stand-in, see <see cref="MissingAttributes"/>.</remarks>
    public BaseAttribute GetAttribute(int key) =>
        data.TryGetValue(key, out var held) ? held
        : AttributeDefinitions.Definitions[key] is { } definition ? absent(definition)
        : MissingAttributes.GetAttribute(key);

    /// <inheritdoc/>
    /// <remarks>It must be of the definition's type. The definition need not be in the program's table.</remarks>
    public Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) =>
        (Attribute<V>)(data.TryGetValue(definition.Key, out var held) ? held : absent(definition));

    /// <summary>
    /// Takes over the values of an attribute, if the one here is of the same type. An unknown key is ignored.
    /// </summary>
    public void SetAttribute(BaseAttribute attr)
    {
        ArgumentNullException.ThrowIfNull(attr);

        if (data.TryGetValue(attr.Name, out var held))
        {
            (held as IMutableAttribute)?.Set(attr);
        }
        else if (AttributeDefinitions.Definitions[attr.Name] is { } definition)
        {
            ((IMutableAttribute)add(definition)).Set(attr);
        }
    }

    /// <summary>Sets value and original value alike. Nothing modifies the attribute any more.</summary>
    public void SetAttribute<V>(AttributeDefinition<V> definition, V? value)
    {
        ArgumentNullException.ThrowIfNull(definition);
        var attribute = data.TryGetValue(definition.Key, out var held) ? held : add(definition);
        (attribute as MutableAttribute<V>)?.Set(value);
    }

    public void ClearAttribute(AttributeDefinition definition)
    {
        ArgumentNullException.ThrowIfNull(definition);
        ClearAttribute(definition.Key);
    }

    public void ClearAttribute(int attributeName)
    {
        if (data.TryGetValue(attributeName, out var held))
        {
            (held as IMutableAttribute)?.Clear();
        }
    }

    /// <summary>Takes over the values of these attributes and leaves the others as they are.</summary>
    public void UpdateWith(IEnumerable<BaseAttribute?> other)
    {
        ArgumentNullException.ThrowIfNull(other);

        foreach (var attribute in other)
        {
            if (attribute is not null)
            {
                SetAttribute(attribute);
            }
        }
    }

    /// <summary>Takes over the values of these attributes and empties the others.</summary>
    public void ReplaceWith(IEnumerable<BaseAttribute?> other)
    {
        ArgumentNullException.ThrowIfNull(other);

        // Emptied first, the set would have nothing left to take over from itself.
        if (other != this && (other as ReadOnlyAttributes)?.Source != this)
        {
            Clear();
            data.Reserve((other as ReadOnlyAttributes)?.Count ?? 0);
            UpdateWith(other);
        }
    }

    /// <summary>Empties all attributes.</summary>
    public virtual void Clear() => data.ClearAttributes();

    /// <inheritdoc cref="MutableAttributes(MutableAttributes)"/>
    public virtual MutableAttributes Clone() => new(this);

    public AttributeDictionary.Enumerator GetEnumerator() => data.GetEnumerator();

    IEnumerator<BaseAttribute> IEnumerable<BaseAttribute>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Adds the attribute itself, not a copy of it. If there is one with its key, that takes over its values.</summary>
    private protected void Adopt(BaseAttribute attribute)
    {
        if (data.TryGetValue(attribute.Name, out var held))
        {
            (held as IMutableAttribute)?.Set(attribute);
        }
        else
        {
            data.Add(attribute);
        }
    }

    private BaseAttribute absent(AttributeDefinition definition) => UseGlobalDefaults ? definition.Empty : add(definition);

    private BaseAttribute add(AttributeDefinition definition)
    {
        var attribute = definition.Factory();
        data.Add(attribute);
        return attribute;
    }
}
