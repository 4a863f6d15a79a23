namespace vrk.core.containers;

/// <summary>A value that tells its owner when it really changed. The owner is usually a <see cref="VersionedModel"/>.</summary>
public sealed class VersionedProperty<T>
{
    private readonly Action onDirty;
    private T value;

    public VersionedProperty(Action onDirty, T initialValue = default!)
    {
        ArgumentNullException.ThrowIfNull(onDirty);
        this.onDirty = onDirty;
        value = initialValue;
    }

    public T Value
    {
        get => value;
        set
        {
            if (!EqualityComparer<T>.Default.Equals(this.value, value))
            {
                this.value = value;
                onDirty();
            }
        }
    }

    public static implicit operator T(VersionedProperty<T> property) => property.Value;
}
