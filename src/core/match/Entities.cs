using vrk.core.account;
using vrk.core.attributes;
using vrk.core.match.messages;

namespace vrk.core.match;

/// <summary>
/// All that takes part in a match: the playmat, below it the players, their piles, the cards in those, and what is attached to cards.
/// Something is added first; what it is may become known later, when it is introduced.
/// </summary>
public abstract class Entities
{
    public VersionedMap<EntityID, EntityComponent> All { get; } = new();

    /// <summary>All others belong to it. Null until the state of the game is known.</summary>
    public EntityComponent? Playmat { get; set; }

    /// <summary>Null for what isn't there, or isn't known.</summary>
    public EntityComponent? Find(EntityID? id) => id is not null && All.TryGetValue(id, out var entity) ? entity : null;

    /// <summary>Adds something, or puts what is there already to another place.</summary>
    /// <param name="entityID">What it is called.</param>
    /// <param name="owningPlayerID">Whose it is.</param>
    /// <param name="parentEntityID">Where it goes; null to leave it alone.</param>
    /// <param name="positionInParent">Behind all others if it isn't a place there.</param>
    public EntityComponent Add(EntityID entityID, AccountID? owningPlayerID, EntityID? parentEntityID, int? positionInParent = null)
    {
        var parent = Find(parentEntityID);

        if (Find(entityID) is { } entity)
        {
            entity.OwningPlayerID = owningPlayerID;
            parent?.AddChild(entity, positionInParent);
            return entity;
        }

        if (parent is null && parentEntityID is not null)
        {
            throw new InvalidOperationException($"Non-existent parent: {parentEntityID}");
        }

        entity = createEntity(entityID, owningPlayerID);
        All.Add(entityID, entity);
        parent?.AddChild(entity, positionInParent);
        return entity;
    }

    /// <summary>Tells what something is that was added before.</summary>
    public EntityComponent Introduce(EntityID entityID, string entityName, ReadOnlyAttributes attributes)
    {
        ArgumentNullException.ThrowIfNull(entityID);
        ArgumentNullException.ThrowIfNull(entityName);
        ArgumentNullException.ThrowIfNull(attributes);

        if (!All.TryGetValue(entityID, out var entity))
        {
            throw new InvalidOperationException($"Entity {entityID} introduced before it was added. Name: {nameOf(attributes)}");
        }

        if (Playmat is null)
        {
            throw new InvalidOperationException($"Introduction of {entityID} before Playmat introduction! Name: {nameOf(attributes)}");
        }

        entity.Introduce(entityName, attributes);
        introduce(entity);
        return entity;
    }

    /// <summary>Tells what something is with all below it, and adds what isn't there yet. It still lies where it comes from.</summary>
    public EntityComponent Materialize(MaterializeEntity message)
    {
        var entity = Find(message.EntityID) ?? Add(message.EntityID!, message.OwningPlayerID, message.SourceID);
        Introduce(message.EntityID!, message.EntityName!, message.AttributeMap!);

        foreach (var child in message.Children ?? [])
        {
            Materialize(child);
        }

        return entity;
    }

    /// <summary>Takes something out with all below it. What is unknown is gone already.</summary>
    public void Remove(EntityID entityID)
    {
        if (All.TryGetValue(entityID, out var entity))
        {
            removeBelow(entity);
            entity.Parent?.RemoveChild(entity);
            All.Remove(entityID);
        }
    }

    /// <summary>Something is called otherwise from now on. It keeps its place and all below it.</summary>
    public void MapEntityID(EntityID oldID, EntityID newID)
    {
        if (newID == oldID)
        {
            return;
        }

        if (!All.TryGetValue(oldID, out var old))
        {
            Log.Error($"Cannot remap EntityID {oldID} to {newID} as it does not exist!");
            return;
        }

        var successor = Add(newID, old.OwningPlayerID, old.Parent?.EntityID, old.Parent?.Children.IndexOf(old));

        if (old.Introduced)
        {
            Introduce(newID, old.EntityName!, old!);
        }

        while (old.Children.Count > 0)
        {
            successor.AddChild(old.Children[0]);
        }

        Remove(oldID);
    }

    /// <param name="entityID">The thing.</param>
    /// <param name="attribute">Null for one that only a newer server knows: then nothing changes.</param>
    public void ModifyAttribute(EntityID entityID, BaseAttribute? attribute)
    {
        if (attribute is null)
        {
            return;
        }

        if (!All.TryGetValue(entityID, out var entity))
        {
            Log.Warning($"Cannot modify attribute {attribute.Name} on entity {entityID}, the entity does not exist!");
        }
        else if (entity.Introduced)
        {
            entity.ModifyAttribute(attribute);
        }
        else
        {
            Log.Warning($"Attribute modified before entity introduced: {attribute.Name}");
        }
    }

    /// <inheritdoc cref="ModifyAttribute"/>
    public void RemoveAttribute(EntityID entityID, AttributeDefinition? attribute)
    {
        if (attribute is null)
        {
            return;
        }

        if (!All.TryGetValue(entityID, out var entity))
        {
            Log.Warning($"Cannot remove attribute {attribute.Key} on entity {entityID}");
        }
        else if (entity.Introduced)
        {
            entity.RemoveAttribute(attribute);
        }
        else
        {
            Log.Warning($"Attribute removed before entity introduced: {attribute.Key}");
        }
    }

    /// <summary>Nobody knows any more what it is.</summary>
    public void ResetAttributes(EntityID entityID)
    {
        if (!All.TryGetValue(entityID, out var entity))
        {
            throw new InvalidOperationException($"Cannot reset attributes. Entity of id [{entityID}] does not exist.");
        }

        entity.ResetAttributes();
    }

    /// <summary>Adds something with all below it, as the server describes it.</summary>
    protected void initialize(SerializedEntity entity)
    {
        var added = Add(entity.EntityID!, entity.OwningPlayerID, entity.ParentID);
        Playmat ??= added;

        if (entity.Introduced)
        {
            Introduce(entity.EntityID!, entity.EntityName!, entity.Attributes!);
        }
        else if (entity.Children is { Length: > 0 } unexpected)
        {
            Log.Error($"Unintroduced entity '{entity.EntityID}' has children: {string.Join<SerializedEntity>(", ", unexpected)}!");
            return;
        }

        foreach (var child in entity.Children ?? [])
        {
            initialize(child);
        }
    }

    /// <summary>Adds what another copy of the match has, with all below it.</summary>
    protected void initialize(EntityComponent other)
    {
        Playmat ??= Add(other.EntityID, other.OwningPlayerID, parentEntityID: null);
        Add(other.EntityID, other.OwningPlayerID, other.Parent?.EntityID);

        if (other.Introduced)
        {
            Introduce(other.EntityID, other.EntityName!, other!);
        }

        foreach (var child in other.Children)
        {
            initialize(child);
        }
    }

    /// <summary>Makes something new, with the data that views read. It isn't in its place yet.</summary>
    protected abstract EntityComponent createEntity(EntityID id, AccountID? owningPlayerID);

    /// <summary>It has become known what something is.</summary>
    protected abstract void introduce(EntityComponent entity);

    private static string? nameOf(ReadOnlyAttributes attributes) => attributes.GetAttribute(CoreAttributes.Name).Value?.ID;

    private void removeBelow(EntityComponent entity)
    {
        foreach (var child in entity.Children.ToArray())
        {
            removeBelow(child);
            All.Remove(child.EntityID);
        }

        entity.RemoveAllChildren();
    }
}
