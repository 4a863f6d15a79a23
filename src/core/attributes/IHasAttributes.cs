namespace vrk.core.attributes;

/// <summary>Anything whose attributes can be read. Walking it gives those that it holds.</summary>
public interface IHasAttributes : IEnumerable<BaseAttribute>
{
    /// <summary>What is absent gives an attribute without values, except where a holder has a single one: then it is null.</summary>
    BaseAttribute? GetAttribute(int key);

    /// <summary>Never null: what is absent gives an attribute without values.</summary>
    Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition);
}
