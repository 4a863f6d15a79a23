using System.Diagnostics.CodeAnalysis;
using vrk.core.account;
using vrk.core.attributes;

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

    /// <summary>It is that from now on.</summary>
    public void Introduce(string entityName, ReadOnlyAttributes known)
    {
        attributes.ReplaceWith(known);
        EntityName = entityName;
        Introduced = true;
    }

    /// <summary>Sets a value that the server doesn't know of.</summary>
    public void SetAttribute<V>(AttributeDefinition<V> definition, V? value) => attributes.SetAttribute(definition, value);

    public void RemoveAttribute(AttributeDefinition attribute) => attributes.ClearAttribute(attribute);

    /// <summary>Nobody knows any more what it is.</summary>
    public void ResetAttributes()
    {
        Introduced = false;
        attributes.Clear();
    }

    /// <summary>Takes something out of its place and puts it here.</summary>
    /// <param name="child">What comes.</param>
    /// <param name="positionInParent">Behind all others if it isn't a place here.</param>
    public void AddChild(EntityComponent child, int? positionInParent = null)
    {
        if (child == this)
        {
            throw new InvalidOperationException($"Entity can't be its own parent. {child.EntityID}:{child.EntityName}");
        }

        if (HasAncestor(child))
        {
            throw new InvalidOperationException($"Entity can't be the ancestor of its own parent. {child.EntityID}:{child.EntityName}");
        }

        child.Parent?.Children.Remove(child);
        Children.Insert(positionInParent is { } place && place >= 0 && place <= Children.Count ? place : Children.Count, child);
        child.Parent = this;
    }

    public void RemoveChild(EntityComponent child)
    {
        Children.Remove(child);

        if (child.Parent == this)
        {
            child.Parent = null;
        }
    }

    public void RemoveAllChildren()
    {
        foreach (var child in Children)
        {
            if (child.Parent == this)
            {
                child.Parent = null;
            }
        }

        Children.Clear();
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
