/*
 * Lets a data object's attributes be fetched by key or by typed definition, or enumerated;
 * subclasses supply them, and the untyped enumerator forwards to the typed one.
 */
using System.Collections;
using vrk.core.attributes;

namespace vrk.core.data.composition;

/// <summary>The attributes of a data object.</summary>
public abstract class AttributeDataComponent : DataComponent, IHasAttributes
{
    public abstract BaseAttribute? GetAttribute(int key);

    public abstract Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition);

    public abstract IEnumerator<BaseAttribute> GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
