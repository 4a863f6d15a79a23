using vrk.core.attributes;
using vrk.core.data.composition;

namespace vrk.core.match;

/// <summary>Something that takes part in a match: a player, a pile, a card.</summary>
public class EntityComponent(EntityID entityID, MutableAttributes attributes) : AttributeDataComponent
{
    public EntityID EntityID { get; } = entityID;

    public override BaseAttribute GetAttribute(int key) => attributes.GetAttribute(key);

    public override Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) => attributes.GetAttribute(definition);

    public override IEnumerator<BaseAttribute> GetEnumerator() => attributes.GetEnumerator();
}
