using vrk.core.attributes;
using vrk.core.data.composition;

namespace vrk.core.archetypes;

/// <summary>What is known about one thing of the game, such as a card. It is the first component of the thing's data.</summary>
public class ArchetypeComponent(ArchetypeID archetypeID, MutableAttributes attributes) : AttributeDataComponent
{
    public ArchetypeID ArchetypeID { get; } = archetypeID;

    public override BaseAttribute GetAttribute(int key) => attributes.GetAttribute(key);

    public override Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) => attributes.GetAttribute(definition);

    public override IEnumerator<BaseAttribute> GetEnumerator() => attributes.GetEnumerator();

    public override string ToString() => $"[{GetType().FullName}: {ArchetypeID}]";
}
