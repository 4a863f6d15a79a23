using vantrel.decks.edit.filters;

namespace vantrel.decks.edit.controls;

/// <summary>Tells whether a filter keeps any cards away, after each of its changes.</summary>
public abstract class EventsForFilterState<T> : VersionedSubscriber<T>
    where T : DeckEditFilterData
{
    [Authored]
    private SceneEvent<bool> onFilteringActiveStateChange = new();

    protected override void dirtyUpdate() => onFilteringActiveStateChange.Invoke(Model!.FilteringActive);
}
