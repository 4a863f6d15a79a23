namespace vrk.core.attributes;

/// <summary>
/// An attribute as sets keep it. A new one that gets only its value or only its original value takes it for both. Its
/// version rises by one with every change, even if the values stay the same.
/// </summary>
public sealed class MutableAttribute<V> : Attribute<V>, IMutableAttribute
{
    private ulong version = 1;

    public MutableAttribute(int name)
        : base(name)
    {
    }

    public MutableAttribute(int name, V? value, V? originalValue = default, V? modValue = default)
        : base(name, value is null ? originalValue : value, originalValue is null ? value : originalValue, modValue)
    {
    }

    public override ulong Version => version;

    /// <summary>The value becomes the original one too. Nothing modifies it any more.</summary>
    public void Set(V? newValue) => set(newValue, newValue, default);

    /// <summary>Takes over the three values as they are.</summary>
    public void Set(Attribute<V> other)
    {
        ArgumentNullException.ThrowIfNull(other);
        set(other.Value, other.OriginalValue, other.ModValue);
    }

    public void Set(BaseAttribute other)
    {
        if (other is Attribute<V> same)
        {
            Set(same);
        }
    }

    public void Clear() => set(default, default, default);

    private void set(V? value, V? originalValue, V? modValue)
    {
        Value = value;
        OriginalValue = originalValue;
        ModValue = modValue;
        version++;
    }
}
