namespace vrk.core.containers;

/// <summary>A single value with a version of its own. Every effective change is a step at once.</summary>
public class VersionedValue<T> : IVersionedModel
{
    private T internalValue = default!;

    public ulong Version { get; private set; }

    public T Value
    {
        get => internalValue;
        set
        {
            if (!EqualityComparer<T>.Default.Equals(value, internalValue))
            {
                internalValue = value;
                Version++;
            }
        }
    }
}
