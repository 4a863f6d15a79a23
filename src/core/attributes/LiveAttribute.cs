namespace vrk.core.attributes;

/// <summary>
/// An attribute that is read again and again: a certain one, or whichever a holder has at that moment. Sets with shared
/// defaults need the latter, for an attribute that they get later is another one than the default.
/// </summary>
public readonly struct LiveAttribute<V>
{
    private readonly Attribute<V>? fixedAttribute;
    private readonly IHasAttributes? holder;
    private readonly AttributeDefinition<V>? definition;

    public LiveAttribute(IHasAttributes holder, AttributeDefinition<V> definition)
    {
        ArgumentNullException.ThrowIfNull(holder);
        this.holder = holder;
        this.definition = definition;
    }

    private LiveAttribute(Attribute<V> attribute)
    {
        ArgumentNullException.ThrowIfNull(attribute);
        fixedAttribute = attribute;
    }

    public V? Value => Now.Value;

    public ulong Version => Now.Version;

    /// <summary>The attribute that is there at this moment.</summary>
    public Attribute<V> Now => fixedAttribute ?? holder!.GetAttribute(definition!);

    public static implicit operator LiveAttribute<V>(Attribute<V> attribute) => new(attribute);
}
