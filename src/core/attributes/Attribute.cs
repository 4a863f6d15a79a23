namespace vrk.core.attributes;

/// <summary>
/// An attribute of an object: the value that counts, the one that it would have by itself, and what modifies it. Each may
/// be absent; zero, false and the empty text are values.
/// </summary>
public class Attribute<V> : BaseAttribute
{
    public Attribute(int name)
        : base(name)
    {
    }

    public Attribute(int name, V? value, V? originalValue, V? modValue)
        : base(name)
    {
        Value = value;
        OriginalValue = originalValue;
        ModValue = modValue;
    }

    /// <summary>The current value, modifications included.</summary>
    public V? Value { get; private protected set; }

    public V? OriginalValue { get; private protected set; }

    /// <summary>What was added to the original value or, if negative, taken from it.</summary>
    public V? ModValue { get; private protected set; }

    public sealed override Type ValueType => typeof(V);

    public sealed override object? ObjectValue => Value;

    public sealed override object? ObjectOriginalValue => OriginalValue;

    public sealed override object? ObjectModValue => ModValue;

    public override ulong Version => 1;
}
