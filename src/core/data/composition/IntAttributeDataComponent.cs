using vrk.core.attributes;

namespace vrk.core.data.composition;

/// <summary>A data object with a single attribute, which is a number.</summary>
public class IntAttributeDataComponent(BaseAttribute attribute) : AttributeDataComponent
{
    /// <summary>0 if the attribute has none.</summary>
    public int Value => (attribute as Attribute<int?>)?.Value ?? 0;

    /// <returns>Null for any other attribute, which is an error.</returns>
    public override BaseAttribute? GetAttribute(int key)
    {
        if (key == attribute.Name)
        {
            return attribute;
        }

        Log.Error($"Attempted to get attribute {key} from attribute component {attribute.Name}.");
        return null;
    }

    public override Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) =>
        (Attribute<V>)(GetAttribute(definition.Key) ?? throw new NotSupportedException("There is no other attribute."));

    public override IEnumerator<BaseAttribute> GetEnumerator()
    {
        yield return attribute;
    }

    public override string ToString() => $"{GetType().Name} : {Value}";
}
