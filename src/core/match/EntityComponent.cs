using System.Diagnostics.CodeAnalysis;
using vrk.core.attributes;
using vrk.core.data.composition;

namespace vrk.core.match;

/// <summary>Something that takes part in a match: a player, a pile, a card.</summary>
public class EntityComponent(EntityID entityID, MutableAttributes attributes) : AttributeDataComponent
{
    private readonly MutableAttributes attributes = attributes;

    public EntityID EntityID { get; } = entityID;

    /// <summary>Whether the player knows what it is. Of the cards in an opponent's hand only the backs are seen.</summary>
    public bool Introduced { get; set; }

    /// <summary>What it belongs to or lies in. Null for the playmat.</summary>
    public EntityComponent? Parent { get; set; }

    /// <summary>What lies in it or is attached to it, in order.</summary>
    public VersionedList<EntityComponent> Children { get; } = [];

    [return: NotNullIfNotNull(nameof(entity))]
    public static implicit operator ReadOnlyAttributes?(EntityComponent? entity) => entity?.attributes.AsReadOnly;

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
