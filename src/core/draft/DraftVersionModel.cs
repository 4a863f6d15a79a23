using vrk.core.archetypes;
using vrk.core.ids;

namespace vrk.core.draft;

/// <summary>A run for which the player picks cards, as long as there is one.</summary>
public sealed class DraftVersionModel : VersionedModel
{
    private readonly VersionedProperty<DraftUserState?> state;
    private readonly VersionedProperty<DraftCollectionInfo?> collection;

    public DraftVersionModel(DraftEntryID id)
    {
        DraftEntryID = id;
        state = new(markDirty);
        collection = new(markDirty);
    }

    public DraftEntryID DraftEntryID { get; }

    /// <summary>Null once it is over.</summary>
    public DraftUserState? DraftUserState => state.Value;

    /// <inheritdoc cref="DraftUserState"/>
    public DraftCollectionInfo? Collection => collection.Value;

    public void UpdateState(DraftUserState newState)
    {
        state.Value = newState;
        collection.Value = new DraftCollectionInfo(newState.Collection);
    }

    public void Clear()
    {
        state.Value = null;
        collection.Value = null;
    }
}

/// <summary>What the player has picked.</summary>
public sealed class DraftCollectionInfo(SerializableDraftCollectionInfo? info)
{
    /// <summary>In their order.</summary>
    public IReadOnlyList<ArchetypeID> PreviousPicks { get; } = [.. info?.PreviousPicks.Select(static pick => pick.Item1) ?? []];
}
