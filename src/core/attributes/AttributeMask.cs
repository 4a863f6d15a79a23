namespace vrk.core.attributes;

/// <summary>An attribute and the values that it is compared with.</summary>
public sealed class AttributeMask : IEquatable<AttributeMask>
{
    /// <summary>The attribute's key.</summary>
    [JsonName("key")]
    public int key { get; init; }

    [JsonName("values")]
    public object?[] values { get; init; } = [];

    public bool Equals(AttributeMask? other) => other is not null && other.key == key && values.SequenceEqual(other.values);

    public override bool Equals(object? obj) => Equals(obj as AttributeMask);

    public override int GetHashCode() => HashCode.Combine(key, values.Length);
}
