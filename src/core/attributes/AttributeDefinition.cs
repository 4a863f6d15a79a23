namespace vrk.core.attributes;

/// <summary>
/// What is known about an attribute before any object has it: its key, under which it travels and is stored, and the type
/// of its values. Two definitions are equal when their keys are.
/// </summary>
public abstract class AttributeDefinition(int key, Type valueType) : IEquatable<AttributeDefinition>
{
    private BaseAttribute? empty;

    public int Key { get; } = key;

    public Type ValueType { get; } = valueType;

    /// <summary>The plain type under an optional one, <c>int</c> for <c>int?</c>. Null for reference types.</summary>
    public Type? SecondaryType { get; } = Nullable.GetUnderlyingType(valueType);

    /// <summary>One attribute without values for all who share it. Nobody may write to it.</summary>
    internal BaseAttribute Empty => empty ?? Interlocked.CompareExchange(ref empty, Factory(), null) ?? empty;

    /// <summary>A new attribute without values.</summary>
    public abstract BaseAttribute Factory();

    /// <summary>
    /// A new attribute with these values. They must be of the definition's plain type: not even a <c>long</c> does for an
    /// <c>int</c>.
    /// </summary>
    public abstract BaseAttribute Factory(object? value, object? originalValue, object? modValue);

    public bool Equals(AttributeDefinition? other) => other is not null && other.Key == Key;

    public sealed override bool Equals(object? obj) => Equals(obj as AttributeDefinition);

    public sealed override int GetHashCode() => Key;
}

/// <inheritdoc/>
/// <typeparam name="V">A type that has room for "no value": a reference type or an optional one.</typeparam>
public sealed class AttributeDefinition<V>(int key) : AttributeDefinition(key, typeof(V))
{
    public override MutableAttribute<V> Factory() => new(Key);

    public MutableAttribute<V> Factory(V? value) => new(Key, value);

    public MutableAttribute<V> Factory(V? value, V? originalValue, V? modValue) => new(Key, value, originalValue, modValue);

    public override MutableAttribute<V> Factory(object? value, object? originalValue, object? modValue) =>
        new(Key, (V?)value, (V?)originalValue, (V?)modValue);
}
