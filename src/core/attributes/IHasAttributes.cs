namespace vrk.core.attributes;

/// <summary>Anything whose attributes can be read. Walking it gives those that it holds.</summary>
public interface IHasAttributes : IEnumerable<BaseAttribute>
{
    /// <summary>Never null: what is absent gives an attribute without values.</summary>
    BaseAttribute GetAttribute(int key);

    /// <inheritdoc cref="GetAttribute(int)"/>
    Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition);
}
