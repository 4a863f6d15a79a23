namespace vrk.core.attributes;

/// <summary>One attribute of an object, without regard to its type.</summary>
public abstract class BaseAttribute(int name) : IVersionedModel
{
    /// <summary>The attribute's key, see <see cref="AttributeDefinition.Key"/>.</summary>
    public int Name { get; } = name;

    public abstract Type ValueType { get; }

    public abstract object? ObjectValue { get; }

    public abstract object? ObjectOriginalValue { get; }

    public abstract object? ObjectModValue { get; }

    public abstract ulong Version { get; }

    /// <summary>Whether this is an attribute of exactly the type T with that value.</summary>
    public bool Equals<T>(T? value, IEqualityComparer<T?> comparer) =>
        this is Attribute<T> typed && comparer.Equals(typed.Value, value);
}
