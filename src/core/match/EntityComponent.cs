using System.Diagnostics.CodeAnalysis;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.data.composition;

namespace vrk.core.match;

/// <summary>Something that takes part in a match: a player, a pile, a card. Its attributes have versions of their own.</summary>
public class EntityComponent(EntityID entityID, MutableAttributes attributes) : AttributeDataComponent, IVersionedModel
{
    private readonly MutableAttributes attributes = attributes;
    private ulong version = 1;

    public EntityID EntityID { get; } = entityID;

    /// <summary>The account whose it was when the match began.</summary>
    public AccountID? OwningPlayerID
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>What the server calls things of its kind. Null until it is introduced.</summary>
    public string? EntityName
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>Whether the player knows what it is. Of the cards in an opponent's hand only the backs are seen.</summary>
    public bool Introduced
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>What it belongs to or lies in. Null for the playmat.</summary>
    public EntityComponent? Parent
    {
        get;
        set => change(ref field, value);
    }

    /// <summary>What lies in it or is attached to it, in order.</summary>
    public VersionedList<EntityComponent> Children { get; } = [];

    public ulong Version => version + Children.Version;

    [return: NotNullIfNotNull(nameof(entity))]
    public static implicit operator ReadOnlyAttributes?(EntityComponent? entity) => entity?.attributes.AsReadOnly;

    public override BaseAttribute GetAttribute(int key) => attributes.GetAttribute(key);

    public override Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) => attributes.GetAttribute(definition);

    public override IEnumerator<BaseAttribute> GetEnumerator() => attributes.GetEnumerator();

    /// <summary>Takes over the values of an attribute. Nothing is known of what isn't introduced.</summary>
    public void ModifyAttribute(BaseAttribute attribute)
    {
        if (Introduced)
        {
            attributes.SetAttribute(attribute);
        }
    }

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

    private void change<T>(ref T member, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(member, value))
        {
            member = value;
            version++;
        }
    }
}
