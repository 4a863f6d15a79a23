namespace vrk.core.data;

/// <summary>What a data object is known by.</summary>
public sealed class IDComponent<T>(T id) : DataComponent
{
    public T ID { get; } = id;

    public override string ToString() => $"IDComponent<{typeof(T).Name}>: {ID}";
}
