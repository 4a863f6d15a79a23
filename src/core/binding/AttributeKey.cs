namespace vrk.core.binding;

/// <summary>The key of an attribute, as scenes hold it.</summary>
public sealed class AttributeKey
{
    [Authored]
    public int key;

    public static implicit operator int(AttributeKey attribute) => attribute.key;

    public static implicit operator AttributeKey(int key) => new() { key = key };
}
