using System.Diagnostics.CodeAnalysis;
using vrk.core.attributes;
using vrk.core.data.composition;

namespace vrk.core.match;

/// <summary>Something that takes part in a match: a player, a pile, a card.</summary>
public class EntityComponent(EntityID entityID, MutableAttributes attributes) : AttributeDataComponent
{
    public EntityID EntityID { get; } = entityID;

    /// <summary>What it belongs to or lies in. Null for the playmat.</summary>
    public EntityComponent? Parent { get; set; }

    public override BaseAttribute GetAttribute(int key) => attributes.GetAttribute(key);

    public override Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) => attributes.GetAttribute(definition);

    public override IEnumerator<BaseAttribute> GetEnumerator() => attributes.GetEnumerator();

    public bool HasAncestor([NotNullWhen(true)] EntityComponent? entity)
    {
        for (var parent = Parent; parent is not null; parent = parent.Parent)
        {
            if (parent == entity)
            {
                return true;
            }
        }

        return false;
    }
}
