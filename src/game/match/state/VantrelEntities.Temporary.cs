using vrk.core.account;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.state;

// What dialogs show: cards that aren't there, or are somewhere else, until the player has chosen.
public sealed partial class VantrelEntities
{
    private readonly OrderedDictionary<EntityComponent, Actual?> temporary = [];

    /// <summary>What only this client has put there.</summary>
    public IReadOnlyCollection<EntityComponent> TemporaryEntities => temporary.Keys;

    public bool IsTemporary(EntityComponent entity) => temporary.ContainsKey(entity);

    /// <summary>Adds something with all below it. What is there already changes until it is removed.</summary>
    public EntityComponent CreateTemporaryIntroduced(SerializedEntity entity, EntityComponent? parent)
    {
        var actual = Find(entity.EntityID) is { } known && !temporary.ContainsKey(known) ? new Actual(known, parent) : null;
        var created = Add(entity.EntityID!, entity.OwningPlayerID, parent?.EntityID);
        temporary.TryAdd(created, actual);
        Introduce(entity.EntityID!, entity.EntityName!, entity.Attributes!);

        foreach (var child in entity.Children ?? [])
        {
            CreateTemporaryIntroduced(child, created);
        }

        return created;
    }

    /// <summary>Takes something away again, if it is temporary. What there was before comes back.</summary>
    public void RemoveTemporaryEntityFromID(EntityID id)
    {
        if (Find(id) is { } entity && temporary.Remove(entity, out var actual))
        {
            restore(entity, actual);
        }
    }

    public void RemoveTemporaryEntities()
    {
        foreach (var entity in temporary.Keys.ToArray())
        {
            RemoveTemporaryEntityFromID(entity.EntityID);
        }

        // The server has taken these out meanwhile.
        temporary.Clear();
    }

    /// <summary>Finds any of the hidden cards in a pile.</summary>
    /// <param name="pileID">The pile.</param>
    /// <param name="createIfNeeded">Whether there is one more, at the end, if there was none.</param>
    public EntityID? GetEntityIDFromPileChildren(EntityID pileID, bool createIfNeeded)
    {
        var pile = All[pileID];
        var (found, count) = (default(EntityComponent), 0);

        foreach (var card in pile.Children)
        {
            // Each has the same chance in the end.
            if (!card.Introduced && !IsTemporary(card) && Random.Shared.Next(++count) == 0)
            {
                found = card;
            }
        }

        return (found ?? (createIfNeeded ? Add(EntityID.MakeUp(), pile.OwningPlayerID, pileID) : null))?.EntityID;
    }

    private void restore(EntityComponent entity, Actual? actual)
    {
        if (actual is null)
        {
            // What really lies elsewhere must not go with it.
            foreach (var child in entity.Children.ToArray())
            {
                RemoveTemporaryEntityFromID(child.EntityID);
            }

            Remove(entity.EntityID);
        }
        else if (entity.Parent == actual.ShownIn)
        {
            actual.Restore(this, entity);
        }
    }

    /// <summary>How something really is that a dialog shows otherwise.</summary>
    private sealed class Actual(EntityComponent entity, EntityComponent? shownIn)
    {
        private readonly EntityComponent? parent = entity.Parent;
        private readonly AccountID? owner = entity.OwningPlayerID;
        private readonly string? name = entity.Introduced ? entity.EntityName : null;
        private readonly ReadOnlyAttributes attributes = new MutableAttributes(entity).AsReadOnly;

        /// <summary>Once it has left this place, the server has moved it, and what it says counts.</summary>
        public EntityComponent? ShownIn => shownIn ?? parent;

        public void Restore(VantrelEntities match, EntityComponent shown)
        {
            match.Add(shown.EntityID, owner, parent?.EntityID);

            if (name is null)
            {
                shown.ResetAttributes();
            }
            else
            {
                match.Introduce(shown.EntityID, name, attributes);
            }
        }
    }
}
