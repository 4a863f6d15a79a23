using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.store.views;

/// <summary>Tells whether the player has something, and whenever that changes.</summary>
public sealed class EventsForArchetypeOwned : Subscriber<ArchetypeComponent>
{
    [Authored]
    private SceneEvent onOwned { get; } = new();

    [Authored]
    private SceneEvent onNotOwned { get; } = new();

    /// <summary>What it tells when there is nothing to have.</summary>
    [Authored]
    private bool defaultOwnershipCase = true;

    private ulong cachedCollectionVersion;
    private bool? cachedOwned;

    private static Collection collection => Collection.Find();

    /// <summary>What the player sees already, so that only a change from it is told.</summary>
    public void Event_UpdateCachedOwned(bool owned) => cachedOwned = owned;

    protected override void dataChanged()
    {
        base.dataChanged();

        if (Data is { } data && !data.Any())
        {
            tell(defaultOwnershipCase);
        }
    }

    protected override void modelChanged() => evaluate();

    protected override void update()
    {
        if (collection.Version != cachedCollectionVersion)
        {
            evaluate();
        }
    }

    private void evaluate()
    {
        cachedCollectionVersion = collection.Version;

        if (Model is { } archetype)
        {
            tell(collection.GetTotalCount(archetype.ArchetypeID) > 0);
        }
    }

    private void tell(bool owned)
    {
        if (owned != cachedOwned)
        {
            cachedOwned = owned;
            (owned ? onOwned : onNotOwned).Invoke();
        }
    }
}
